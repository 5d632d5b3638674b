// The screen for a new character: two figures of which the player chooses one, and a field for the name.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/base/View.h"
#include "game/modules/createCharacter/CreateCharacterModel.h"
#include "kit/RadioGroup.h"
#include "kit/TextInput.h"

namespace game::createCharacter {

/// Raises "CreateCharacter" with {username, sex_id}.
class CreateCharacterView : public ViewOf<CreateCharacterModel> {
public:
    CreateCharacterView();

protected:
    void initialize() override;

private:
    void addFigures();
    void addPanel();
    Ref<Button> addSexButton(Container& panel, const std::string& sex, double x);
    void onFigureTouch(Event& event);
    void onChoice();
    void showChosenFigure(int sex);
    void showRandomName();
    void submit();

    Ref<Container> figureLayer;
    /// The pictures of the female and the male figure, with the values of Sex as indexes.
    Ref<Image> figurePictures[2];
    Ref<RadioGroup> sexButtons = make<RadioGroup>();
    Ref<TextInput> nameInput;
    std::vector<Ref<Tween>> motions;
};

}  // namespace game::createCharacter
