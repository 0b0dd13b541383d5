#include "display/Renderer.h"

void Renderer::addQuad(const Matrix&, const Rectangle&, const CornerColors&, double) {}
void Renderer::addQuad(const Matrix&, const Rectangle&, const CornerColors&, double, const Texture&, bool) {}
