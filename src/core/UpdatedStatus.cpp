/*
 * Collects balances from UserDataManager and turns them into one text and its MD5 digest. Each
 * Update method copies the value of that moment, so call it after the change it reports; calling
 * it again replaces the old value. The digest depends on every character, so the names, order and
 * separators in QueryString are a fixed format.
 */
#include "core/UpdatedStatus.h"

#include "core/CryptoUtil.h"
#include "core/UserDataManager.h"

Ref<UpdatedStatus> UpdatedStatus::Create() {
    auto status = make<UpdatedStatus>();
    status->UpdateXp();
    status->UpdateJewel();
    status->UpdateCoin();
    return status;
}
std::string UpdatedStatus::CreateHash() { return Create()->ConvertToHash(); }

void UpdatedStatus::Update(PresentType type, int code) {
    // There is no default, so that the compiler can warn when a new PresentType isn't handled. The
    // last three types change nothing that is reported here.
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return UpdateJewel();
        case PresentType::COIN: return UpdateCoin();
        case PresentType::XP: return UpdateXp();
        case PresentType::MILE: return UpdatePoint();
        case PresentType::RECYCLE_POINT: return UpdateRecyclePoint();
        case PresentType::ITEM: return UpdateItem(code);
        case PresentType::DECO: return UpdateDeco(code);
        case PresentType::CARD: return UpdateCard(code);
        case PresentType::PROFILE_ICON: return UpdateProfileIcon(code);
        case PresentType::DRESS_UP: return UpdateCharaDress(code);
        case PresentType::PRESENT_BOX:
        case PresentType::CHARA_TALK:
        case PresentType::NONE: return;
    }
}
void UpdatedStatus::UpdateXp() { xp = UserDataManager::GetXp(); }
void UpdatedStatus::UpdateJewel() { jewel = UserDataManager::GetTotalJewel(); }
void UpdatedStatus::UpdateCoin() { coin = UserDataManager::GetCoin(); }
void UpdatedStatus::UpdatePoint() { point = UserDataManager::GetSubscriptionPoint(); }
void UpdatedStatus::UpdateRecyclePoint() { recyclePoint = UserDataManager::GetRecyclePoint(); }
void UpdatedStatus::UpdateItem(int id) { items.set(id, UserDataManager::GetItemCount(id)); }
void UpdatedStatus::UpdateDeco(int id) { decos.set(id, UserDataManager::GetDecoCount(id)); }
// Cards, icons and dresses are reported by id alone, without a count.
void UpdatedStatus::UpdateCard(int id) { cards.add(id); }
void UpdatedStatus::UpdateProfileIcon(int id) { profileIcons.add(id); }
void UpdatedStatus::UpdateCharaDress(int id) { charaDresses.add(id); }

namespace {

List<int> sorted(List<int> ids) {
    // The text must not depend on the order in which a map or set yields its ids. They are sorted
    // as numbers, so 9 comes before 10.
    ids.sort([](int a, int b) { return a < b; });
    return ids;
}
std::string listed(const Set<int>& set) {
    List<int> ids;
    for (auto [id, nothing] : set) ids.add(id);
    std::string text;
    for (int id : sorted(ids)) text += (text.empty() ? "" : ",") + std::to_string(id);
    return text;
}
// The counts 5 to 10 and 2 to 1 give "2:1,5:10".
std::string counted(const Map<int, int>& counts) {
    List<int> ids;
    for (auto [id, count] : counts) ids.add(id);
    std::string text;
    for (int id : sorted(ids))
        text += (text.empty() ? "" : ",") + std::to_string(id) + ":" + std::to_string(counts[id]);
    return text;
}
// A balance of 0 is reported as "0"; only NOT_REPORTED becomes empty.
std::string reported(int value) { return value == UpdatedStatus::NOT_REPORTED ? "" : std::to_string(value); }

}  // namespace

std::string UpdatedStatus::QueryString() const {
    std::string text;
    auto balance = [&text](const char* name, int value) {
        // These three vanish together with their names when they aren't reported, while the fields
        // further down keep their names with nothing after them.
        if (value != NOT_REPORTED) text += (text.empty() ? "" : "|") + (name + std::to_string(value));
    };
    balance("xp=", xp);
    balance("jewel=", jewel);
    balance("coin=", coin);
    Map<int, int> realDecos;  // id 0 means no deco
    for (auto [id, count] : decos)
        if (id) realDecos.set(id, count);
    // With 250 xp, 35 jewels and 10 of item 5, the text is
    // "xp=250|jewel=35|items=5:10|decos=|cards=|profileIcons=|point=|dresses=|recyclePoint=".
    return text + "|items=" + counted(items) + "|decos=" + counted(realDecos) + "|cards=" + listed(cards) +
           "|profileIcons=" + listed(profileIcons) + "|point=" + reported(point) +
           "|dresses=" + listed(charaDresses) + "|recyclePoint=" + reported(recyclePoint);
}
std::string UpdatedStatus::ConvertToHash() const { return CryptoUtil::CreateMD5(QueryString()); }
