#include "features/debug/UiTester.h"

#include "core/tables/CardHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/touch/TextField.h"
#include "ui/buttons/RadioButton.h"
#include "ui/buttons/RadioGroup.h"
#include "ui/controls/UiLabelledField.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiTester, Component)
FIELDS(UiTester, stage, categoriesParent, categoryBtnTemplate, idInputField, indexInputField, numberField,
       txtTotalCount, txtId, txtBtnAuto, autoChangeTime)
HANDLERS(UiTester, OnActionPrev, OnActionNext, OnActionPlayPause)

// ---- The rows
template <class Holder>
static List<int> idsOf() {
    List<int> ids;
    for (const auto& row : Holder::INSTANCE->FindAll()) ids.add(row->id);
    return ids;
}
static List<int> idsOf(TestUiCategory category) {
    switch (category) {
        case TestUiCategory::DECO: return idsOf<DecoHolder>();
        case TestUiCategory::ITEM: return idsOf<ItemHolder>();
        case TestUiCategory::CARD: return idsOf<CardHolder>();
        default: return idsOf<QuestHolder>();
    }
}

void UiTester::AddCategory(TestUiCategory category) {
    constexpr const char* LABELS[] = {"DECO", "ITEM", "CARD", "QUEST"};
    auto button = instantiate(categoryBtnTemplate, categoriesParent);
    button->radioId = int(category);
    button->startDown = !rows.size();
    button->radioGroup = categoriesParent->get<RadioGroup>();
    button->object.below<Text>()->text = LABELS[int(category)];
    for (int id : idsOf(category)) rows.add({category, id});
    button->onSetDown.add({this, &UiTester::OnCategoryTouch});
}

void UiTester::Init(const PanelTest& panel) {
    test = &panel;
    object.get<UiPopupScript>()->SetTitle(panel.name);
    for (TestUiCategory category : panel.categories) AddCategory(category);
    ListenTo(idInputField, &UiTester::OnIdInputEnd);
    ListenTo(indexInputField, &UiTester::OnIndexInputEnd);
    ListenTo(numberField, &UiTester::Refresh);
    numberField->object.show(panel.number);
    if (panel.number) numberField->inputField->hint->get<Text>()->text = panel.number;
    Show(0);
}

// ---- The shown row
void UiTester::Show(int row) {
    index = row;
    Refresh();
    for (auto& button : categoriesParent->get<RadioGroup>()->buttons())
        if (button->radioId == int(rows[index].category)) button->SetDown();
}

void UiTester::Refresh() {
    numberField->GetInputAsInt(number);
    for (auto& old : stage->children()) destroyNow(old);
    txtTotalCount->text = std::to_string(index + 1) + "/" + std::to_string(rows.size());
    txtId->text = "ID: " + std::to_string(rows[index].id);
    test->fill(*stage, rows[index].category, rows[index].id, number);
}

void UiTester::OnCategoryTouch(int category) {
    if (int(rows[index].category) == category) return;  // the button was pressed by Show(), not by hand
    for (int i = 0; i < rows.size(); ++i)
        if (int(rows[i].category) == category) return Show(i);
}

void UiTester::Step(int rowsOn) {
    for (const auto& field : {idInputField, indexInputField}) {
        field->inputField->value = "";
        field->SetInputInvalidUiActive(false);
    }
    Show((index + rowsOn + rows.size()) % rows.size());
}
void UiTester::OnActionPrev() {
    Play(false);
    Step(-1);
}
void UiTester::OnActionNext() {
    Play(false);
    Step(1);
}

// ---- All rows in turn
void UiTester::OnActionPlayPause() { Play(!playingNow); }
void UiTester::Play(bool on) {
    playingNow = on;
    currentAutoChangeTime = autoChangeTime;
    txtBtnAuto->text = on ? "止" : "自動";
}
void UiTester::OnUpdate() {
    if (!playingNow || (currentAutoChangeTime -= frame.seconds) > 0) return;
    currentAutoChangeTime = autoChangeTime;
    Step(1);
}

// ---- A row by its id or position
void UiTester::ListenTo(const Handle<UiLabelledField>& field, void (UiTester::*onEnd)()) {
    field->inputField->onSelect.add({this, [this, field](std::string) {
                                         Play(false);
                                         field->SetInputInvalidUiActive(false);
                                     }});
    field->inputField->onEnd.add({this, [this, onEnd](std::string) { (this->*onEnd)(); }});
}

void UiTester::OnIdInputEnd() {
    int id = 0;
    if (!idInputField->GetInputAsInt(id)) return;
    indexInputField->inputField->value = "";
    for (int i = 0; i < rows.size(); ++i)
        if (rows[i].id == id && rows[i].category == rows[index].category) return Show(i);
    idInputField->SetInputInvalidUiActive(true);
}

void UiTester::OnIndexInputEnd() {
    int position = 0;
    if (!indexInputField->GetInputAsInt(position)) return;
    idInputField->inputField->value = "";
    if (position < 1 || position > rows.size()) return indexInputField->SetInputInvalidUiActive(true);
    Show(position - 1);
}
