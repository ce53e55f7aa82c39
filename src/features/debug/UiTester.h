#pragma once

#include "engine/scene/Component.h"
#include "features/debug/PanelTest.h"

class RadioButton;
class Text;
class UiLabelledField;

// Shows one of the game's panels, filled from a row of a table: the next or previous one, one chosen by
// number, or all in turn. The panel can't be touched, so the player's state doesn't change.
class UiTester : public Component {
public:
    Handle<Object> stage, categoriesParent;
    Handle<RadioButton> categoryBtnTemplate;
    Handle<UiLabelledField> idInputField, indexInputField, numberField;
    Handle<Text> txtTotalCount, txtId, txtBtnAuto;
    float autoChangeTime = 0.4f;

    void Init(const PanelTest& panel);
    void OnActionPrev();
    void OnActionNext();
    void OnActionPlayPause();
    void OnCategoryTouch(int category);
    int CountRows() const { return rows.size(); }

    void OnUpdate() override;

private:
    struct Row {
        TestUiCategory category;
        int id;
    };
    void AddCategory(TestUiCategory category);
    void ListenTo(const Handle<UiLabelledField>& field, void (UiTester::*onEnd)());
    void OnIdInputEnd();
    void OnIndexInputEnd();
    void Play(bool on);
    void Step(int rowsOn);
    void Show(int row);
    void Refresh();

    const PanelTest* test = nullptr;
    List<Row> rows;  // of all its categories, one after the other
    int index = 0;   // of the shown row
    int number = 0;  // the additional number for the panel, see PanelTest::number
    bool playingNow = false;
    float currentAutoChangeTime = 0;
};
