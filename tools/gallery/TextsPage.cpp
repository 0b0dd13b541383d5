/*
 * Builds a page of sample text fields: nine alignments, three ways to fit a long text, a mix of
 * scripts and a row of sizes. The constructor lays everything out once, and each sample comes from
 * one helper that puts a faint box behind the text, so that its room can be seen.
 */
#include "Page.h"

#include "display/Quad.h"
#include "display/TextField.h"

namespace {

class TextsPage : public Page {
public:
    TextsPage() {
        addLabel(60, 120, "the nine ways to stand in a box");
        for (const auto vertical : {VerticalAlign::TOP, VerticalAlign::CENTER, VerticalAlign::BOTTOM}) {
            for (const auto horizontal : {HorizontalAlign::LEFT, HorizontalAlign::CENTER, HorizontalAlign::RIGHT}) {
                // The enumerators' numbers serve as column and row, so the grid relies on them
                // running from 0 to 2. Column 2 in row 1 gives x = 60 + 960 = 1020 and y = 170 +
                // 130 = 300.
                const auto text = field(60 + 480 * static_cast<int>(horizontal),
                    170 + 130 * static_cast<int>(vertical), 460, 115, "Matching", 44, true);
                text->setHorizontalAlign(horizontal);
                text->setVerticalAlign(vertical);
            }
        }

        const std::string story = "Long ago the tiles lay in a heap, and nobody knew which two belonged together.";
        addLabel(60, 590, "wrapped; shrunk until it fits; as high as its lines");
        field(60, 640, 460, 300, story, 36)->setVerticalAlign(VerticalAlign::TOP);
        field(540, 640, 460, 120, story, 36)->setShrinkToFit(true);
        field(1020, 640, 460, 10, story, 30)->setAutoHeight(true);

        addLabel(60, 980, "many scripts, and a box for what is unknown");
        field(60, 1030, 1420, 130,
            "Zoë Ærø Łukasz Ἀθηνᾶ Дмитрий שלום (123) Հայկ ქეთი \xF3\xB0\x80\x80\n"
            "مرحبا يا أصدقاء नमस्ते 你好 こんにちは 안녕하세요 สวัสดี",
            46);

        addLabel(60, 1180, "from small to large");
        double x = 60;
        for (const double size : {16, 24, 36, 54, 80, 120}) {
            const auto text = field(x, 1230, size * 2.2, 170, "Ag", size, size > 50);
            x += text->width() + 30;
        }
    }

private:
    std::shared_ptr<TextField> field(
        double x, double y, double width, double height, const std::string& text, double size, bool bold = false) {
        // A child of its own, added before the text to lie behind it: its low alpha leaves the
        // text opaque, and it keeps the size asked for even when the field changes its height.
        const auto box = add(x, y, create<Quad>(width, height, 0xFFFFFF));
        box->setAlpha(0.12);
        const auto field = add(x, y, create<TextField>(width, height, text));
        field->setSystemFont(size, bold);
        field->setColor(0xFFE9B0);
        return field;
    }
};

} // namespace

std::shared_ptr<Page> createTextsPage() { return create<TextsPage>(); }
