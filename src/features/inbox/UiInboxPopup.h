#pragma once

#include "core/records/InboxEntity.h"
#include "engine/base/Action.h"
#include "engine/scene/Routine.h"

class Text;
class UiButton;
class UiInboxScrollItem;
struct UpdatedStatus;

// The presents that wait for the player, or those that were taken. What the player has no room for stays, and
// says why.
class UiInboxPopup : public Component {
public:
    Handle<UiInboxScrollItem> rowTemplate;
    Handle<Object> emptyTemplate;    // for an empty list
    Handle<Object> emptiedTemplate;  // replaces emptyTemplate once something was taken
    Handle<Object> content, head;
    Handle<Object> post;  // the character who brings the presents
    Handle<Object> btnReadMore;
    Handle<UiButton> btnTakeAll;
    Handle<Text> amount;

    void Init(bool history, const Action<>& onClose = {});
    void OnBtnTakeAll();
    void OnBtnHistory();
    void OnBtnReadMore();
    void OpenHelpPopup();

private:
    using Row = Handle<UiInboxScrollItem>;
    const List<Ref<Inbox>>& Presents() const;
    List<Row> Rows() const;
    void CreateScrollItems();  // for presents that have no row yet
    void RefreshDisplay();
    Routine RefreshScrollItemsCanReceive();
    void Take(const Row& row);
    Routine ReadMore();
    List<Row> TakeWhatFits(const List<Row>& rows, UpdatedStatus& status);  // the other rows show a warning
    Routine Receive(List<Row> rows);
    static void ShowNewCardsAndDresses(const List<Ref<PresentBoxItem>>& received);
    static void ShowReceived(bool isAnyLeft);

    bool isHistoryPopup = false;
};
