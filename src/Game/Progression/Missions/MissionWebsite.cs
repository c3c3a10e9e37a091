/*
 * Asks the player before a mission's web page is opened, and marks the mission as done on
 * agreement. Fill puts data about the player into the places that the address holds, and Visit
 * picks the question by whether that changed anything.
 */
namespace TinAndThread;

/// <summary>A mission that is done on a page of the web, such as a survey. What the page is told about the player is said before.</summary>
public static class MissionWebsite
{
    const int ToldToys = 4;

    public static void Visit(MissionData mission, Action visited)
    {
        var (address, id) = mission.GetWebsiteGo();
        var page = Fill(address);
        // An address without places comes back unchanged, which selects the plain question; any
        // filled place selects the one that says data is told.
        PopupManager.OpenPopup(new ConfirmPopupData("MISSION_WEBSITE_TITLE", TextProvider.GetText(page == address ? "MISSION_WEBSITE_QUESTION" : "MISSION_WEBSITE_TELLS"), () =>
        {
            // Done counts from the agreement, not from anything the page reports. The status is
            // marked dirty before the callback, because the row's refresh reads it.
            UserHelper.SetGenericMissionDone(id);
            Links.Open(page);
            UserInfo.Get()!.GetMissionsStatusManager().SetSaveDependentDirty();
            visited();
        }));
    }

    /// <summary>Writes into the places that the address keeps free for them.</summary>
    public static string Fill(string address)
    {
        var player = UserInfo.Get()!;
        // Highest initial stars first, and equal ones keep their order. A unit with id 12 at level
        // 30 becomes 12+30.
        var units = player.GetUnitManager().GetUnitListCopy().OrderByDescending(static unit => unit.unitData?.initialStarLevel ?? 0).Take(ToldToys).Select(static unit => $"{unit.unitData?.internalId}+{unit.GetLevel()}").ToList();
        (string Place, string Key, string Value)[] told =
        [
            ("entry.1001=OS", "entry.1001=", Environment.OSVersion.Platform.ToString()),
            ("entry.1002=userid", "entry.1002=", UserHelper.GetAccountUid()),
            ("entry.1003=stageprogression", "entry.1003=", $"{player.GetBattleHistoryManager().GetLastBeatenBattleIndex(GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL))}"),
            ("entry.1004=dayprogression", "entry.1004=", $"{player.GetDailyLoginManager().TotalCollected}"),
            ("entry.1005=unit1+id+lvl", "entry.1005=unit1+", Unit(0)), ("entry.1006=unit2+id+lvl", "entry.1006=", Unit(1)),
            ("entry.1007=unit3+id+lvl", "entry.1007=", Unit(2)), ("entry.1008=unit4+id+lvl", "entry.1008=", Unit(3)),
        ];
        // Each entry works on the result of the one before, and a place that is missing changes
        // nothing. Escaping keeps values from breaking the query: 12+30 is written as 12%2B30.
        return told.Aggregate(address, static (page, entry) => page.Replace(entry.Place, entry.Key + Uri.EscapeDataString(entry.Value)));

        // A player with fewer than four units gets None for the rest.
        string Unit(int place) => units.ElementAtOrDefault(place) ?? "None";
    }
}
