/*
 * Sets up three titles that differ in their textures and text colour. All of them go through one
 * protected constructor with the common measures, and the drawing is left to TitleComponent.
 */
#include "view/popups/WideTitleComponent.h"

#include "assets/Assets.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3HorizontalEdgeFillTexture.h"

WideTitleComponent::WideTitleComponent()
    : WideTitleComponent(Assets::common().textures.gui.popups_header_edge,
          Assets::common().textures.gui.popups_header_fill, TextFactory::BLUE_DARK_COLOR) {}

// The bar can grow to 860, of which the text may fill 0.76, about 653; a longer text is left to
// the automatic scaling of the field. A component wider than 860 keeps its own width.
WideTitleComponent::WideTitleComponent(
    std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, std::uint32_t textColor)
    : TitleComponent(
          create<ImageScale3HorizontalEdgeFillTexture>(std::move(edge), std::move(fill)), {.sizeMultiplier = 0.97,
                                                                                              .color = textColor,
                                                                                              .y = 13,
                                                                                              .height = 84,
                                                                                              .widthRatio = 0.76,
                                                                                              .maxBarWidth = 860}) {}

// Uses the protected constructor, because the public one fixes the textures and the dark text.
WidePinkTitleComponent::WidePinkTitleComponent()
    : WideTitleComponent(Assets::common().textures.gui.quests_header_edge,
          Assets::common().textures.gui.quests_header_fill, TextFactory::WHITE_COLOR) {}

WideGreenTitleComponent::WideGreenTitleComponent()
    : WideTitleComponent(Assets::common().textures.gui.treasure_header_edge,
          Assets::common().textures.gui.treasure_header_fill, TextFactory::WHITE_COLOR) {}
