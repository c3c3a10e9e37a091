namespace TinAndThread;

/// <summary>
/// Fights a battle ahead with the player's own team, out of sight. What both sides add up to says little about who wins.
/// A page plays one fight a frame, so that nobody notices.
/// </summary>
public sealed class BattleForecast(BattleData battle, IReadOnlyList<PlayableUnitConfig?> team, List<List<BlessingData>>? blessings = null)
{
    /// <summary>Of so many fights auto battle does with four fifths, and might do with two fifths.</summary>
    const int Tries = 25, Many = 20, Some = 10;

    /// <summary>After so many defeats in a row somebody else tries, and after so many more of them nobody does.</summary>
    const int Defeats = 6, DefeatsByHand = 5;

    readonly TrialBattle trial = new(battle, blessings);
    int tried, won, hurt;

    public BattleOutlook Outlook { get; private set; }

    /// <summary>As auto battle does it, and if that never wins, as somebody who knows whom to hit first. Answers whether nothing more will be known.</summary>
    public bool PlayOne()
    {
        if (!trial.CanForesee || Outlook != BattleOutlook.Unknown) return true;
        var isAuto = won > 0 || tried < Defeats;
        if (IsWon(goesForTheStrongest: !isAuto)) won++;
        if (won == Many) Outlook = hurt > Many / 2 ? BattleOutlook.AutoAtAPrice : BattleOutlook.AutoWillDo;
        else if (won > 0 && !isAuto || tried - won > Tries - Some) Outlook = BattleOutlook.NeedsYourHand;
        else if (tried == Tries) Outlook = BattleOutlook.AutoMightDo;
        // In a castle a defeat helps the next try: wounds stay.
        else if (won == 0 && tried == Defeats + DefeatsByHand) Outlook = battle.mode == BattleModeEnum.CASTLE ? BattleOutlook.NotInOneGo : BattleOutlook.GrowFirst;
        return Outlook != BattleOutlook.Unknown;
    }

    bool IsWon(bool goesForTheStrongest)
    {
        var isWon = trial.IsWon(team, ++tried, goesForTheStrongest, out var runner);
        if (isWon && HasLostSomebody(runner)) hurt++;
        return isWon;
    }

    /// <summary>Guests who came during the battle stand behind the team.</summary>
    bool HasLostSomebody(BattleRunnerInstant runner) =>
        runner.GetPlayers()[0].GetBattleLibPlayer().GetCurrentTeam().teamUnits.Take(team.Count).Any(static unit => unit?.IsDead() == true);
}
