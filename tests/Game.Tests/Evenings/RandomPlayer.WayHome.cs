namespace TinAndThread.Tests;

sealed partial class RandomPlayer
{
    /// <summary>Who wants to go home prefers these to whatever else lies there.</summary>
    static readonly string[] waysOut = ["TAP_TO_START", "GIVE_UP", "CONTINUE", "GREAT", "SKIP", "PROMO_LATER", "RATING_LATER", "BLESSING_LEAVE_YES", "ADVENTURE_STOP_YES", "CANCEL", "NO", "OK"];

    /// <summary>Some fights have to be won first: then he begins anew, and lets his toys do it. Some ways out lead over a question, so he doesn't turn back at each second step.</summary>
    void GoHome()
    {
        StrengthenFoes(1);
        for (var tries = 0; tries < LongestWayHome; tries++)
        {
            Wait(1);
            if (IsAtHome) return;
            if (FtueManager.GetInstance()?.isComplete != true && Newcomer.FindNext(host) is { } call) host.Tap(call);
            else if (Side?.IsAutoBattleRunning() == false && tries > 5 && host.CanTap("AUTO")) Tap(host.Find("AUTO")!);
            else if (tries % 3 == 0 && !host.CanTap("TAP_TO_START")) Press(Key.Back);
            else if (waysOut.FirstOrDefault(host.CanTap) is { } wayOut)
            {
                Tell(wayOut);
                host.Tap(wayOut);
            }
            else if (host.FindControl(random) is { } button) Tap(button);
        }
        Assert.Fail($"No way home from {Place}, where one reads {string.Join(" | ", host.Texts())}.");
    }
}
