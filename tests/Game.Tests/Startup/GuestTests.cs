/*
 * Plays the battle in which a guest teaches the ultimate, from the talk before it to the talk
 * afterwards at home, once by hand and once on auto. The progress that leads there is written
 * straight into the managers, and a forced notification of the completed battle then sets off the
 * first talk. Listen takes the player through both talks.
 */
namespace TinAndThread.Tests;

public sealed class GuestTests : AtHome
{
    /// <summary>
    /// Sofa is the id of the last battle won beforehand. Guest is the guest's index among the
    /// units: turns at index 0 and 1 belong to the others.
    /// </summary>
    const int Sofa = 4, Guest = 2;
    static readonly System.Numerics.Vector2 foe = new(1110, 800);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGuestShowsWhatAnUltimateIs(bool fightsOnAuto)
    {
        var (units, toys) = (Player.GetUnitManager(), GameDataManager.Current!.GetPlayableUnitDataList());
        foreach (var toy in toys.Values.Take(2))
            if (!units.HasUnit(toy.internalId)) units.CreateUnitConfig(toy);
        // This lesson, the first region's film and the FtueManager are marked as done so that none
        // of them comes between.
        TutorialManager.GetInstance()!.SaveState("level-up-lesson");
        GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].SaveIntroCinematic();
        FtueManager.GetInstance()!.isComplete = true;
        for (var id = 1; id <= Sofa; id++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[id], 3, []);
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(Sofa, 1), forced: true);
        Listen("BIG_ONE_2");
        // The condition also plays: it switches auto on once, or attacks for the units before the
        // guest, until the hint to press appears.
        host.Until(() =>
        {
            // The others have their turns before him.
            if (fightsOnAuto && BattleRunner.instance is { } fight && fight.GetHumanController()?.IsAutoBattleRunning() == false && host.CanTap("AUTO")) host.Tap("AUTO");
            else if (!fightsOnAuto && BattleRunner.instance is { } battle && battle.GetHumanController() is { isMyTurn: true } && battle.GetCurrentUnitIndex() < Guest) host.Tap(foe);
            return host.Shows(TextProvider.GetText("BIG_ONE_PRESS"));
        }, "the ring", 60 * 60);
        host.Tap(host.World.Scenes.Find("Ultimate")!.GetInChildren<Button>()!);
        host.RunSeconds(0.5f);
        host.Tap(foe);
        host.Until(() => BattleRunner.instance!.ultimateSkillCinematicController!.IsPlaying, "the broom", 600);
        host.Until(() => host.CanTap("CONTINUE"), "the victory after one sweep", 60 * 12);
        host.RunSeconds(3);
        host.Tap("CONTINUE");
        Listen("BIG_ONE_4");
        Assert.True(TutorialManager.GetInstance()!.IsFinished("the-big-one"));
        Assert.NotNull(Scenes.GetCurrentMenu<Homepage>());
    }

    /// <summary>Until that was said, and heard.</summary>
    void Listen(string last)
    {
        // The parameter last only labels the wait; it is not compared with what is said.
        host.Until(() =>
        {
            // Offers greet him first.
            if (host.CanTap("PROMO_LATER")) host.Tap("PROMO_LATER");
            return PopupManager.GetInstance()?.IsDialogRunning() == true;
        }, last, 60 * 30);
        // Taps through the talk with 0.4 seconds between taps, and gives up after 40, which is 16
        // seconds.
        for (var i = 0; i < 40 && PopupManager.GetInstance()!.IsDialogRunning(); i++)
        {
            host.Tap(new(900, 400));
            host.RunSeconds(0.4f);
        }
    }
}
