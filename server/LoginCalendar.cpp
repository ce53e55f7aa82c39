#include "LoginCalendar.h"

#include <algorithm>

#include "Rules.h"
#include "ServerTable.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/LocalizeHolder.h"

struct CalendarRow {
    int id = 0;
    int login_bonus_type_id = 0;
};
struct CalendarItemRow {
    int login_bonus_id = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
};
FIELDS(CalendarRow, id, login_bonus_type_id)
FIELDS(CalendarItemRow, login_bonus_id, present_type, present_id_in_type, present_count)
FIELDS(ServerTable<CalendarRow>, rows)
FIELDS(ServerTable<CalendarItemRow>, rows)

namespace {

constexpr std::int64_t LENGTH = 14 * CommonUtil::DAY;

Ref<LoginBonus> calendarOf(const CalendarRow& row) {
    Ref<LoginBonus> calendar = make<LoginBonus>();
    calendar->headerID = row.login_bonus_type_id;
    calendar->items = List<Ref<LoginBonusItem>>{};
    for (const Ref<CalendarItemRow>& item : ServerTable<CalendarItemRow>::read("login_bonus_item")) {
        if (item->login_bonus_id != row.id) continue;
        Ref<LoginBonusItem> day = calendar->items.add(make<LoginBonusItem>());
        day->count = calendar->items.size();
        day->presentType = item->present_type;
        day->presentCode = item->present_id_in_type;
        day->presentAmount = item->present_count;
    }
    if (Ref<Localize> title = Rules::textsOf("login_bonus_" + std::to_string(row.id))) {
        calendar->title = title->ja;
        calendar->titleEn = title->en;
        calendar->titleZhTw = title->zh_tw;
    }
    return calendar;
}

}  // namespace

void LoginCalendar::refresh() {
    List<Ref<LoginBonus>>& running = GameData::INSTANCE->loginBonusData->loginBonuses;
    Ref<LoginBonus> last = running && running.size() ? running[0] : nullptr;
    std::int64_t now = CommonUtil::DeviceTime();
    if (last && now < last->endTime && !last->IsOver()) return;
    List<Ref<CalendarRow>> calendars = ServerTable<CalendarRow>::read("login_bonus");
    int turn = last ? last->id + 1 : calendars.size();  // players begin with the first row
    Ref<LoginBonus> calendar = calendarOf(*calendars[turn % calendars.size()]);
    calendar->id = turn;
    calendar->startTime = now - now % CommonUtil::DAY;
    if (last)
        calendar->startTime = std::max(calendar->startTime, last->CalcNextPeriodSwitchTimeFromLastReceived());
    calendar->endTime = calendar->startTime + LENGTH;
    List<Ref<LoginBonus>> all{calendar};
    // A present of the old calendar that was shown just before its end can still be taken.
    if (last && last->endTime == calendar->startTime) all.add(last);
    running = all;
}

void LoginCalendar::skipToday() {
    refresh();
    LoginBonus& today = *GameData::INSTANCE->loginBonusData->loginBonuses[0];
    ++today.receivedCount;
    today.lastReceivedAt = CommonUtil::DeviceTime();
}
