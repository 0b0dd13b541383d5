#include "view/components/buttons/CheckBoxComponent.h"

#include "assets/Assets.h"
#include "display/Image.h"

CheckBoxComponent::CheckBoxComponent(bool dark, DisplayObject* sensor)
    : Button(dark ? Assets::common().textures.gui.checkbox_bg_dark : Assets::common().textures.gui.checkbox_bg_light,
          Options{.sensor = sensor}),
      _checkedSign(create<Image>(Assets::common().textures.gui.checkbox_mark)) {
    _checkedSign->setPosition(-6, -1);
    _checkedSign->setTouchable(false);
    addChild(_checkedSign);
    setChecked(false);
}

void CheckBoxComponent::tapHandler() {
    setChecked(!checked());
    changeDelegate.call();
    Button::tapHandler();
}
