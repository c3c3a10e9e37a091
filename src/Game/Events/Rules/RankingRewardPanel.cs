namespace TinAndThread;

/// <summary>What each place brings; the player's own stands out.</summary>
public sealed class RankingRewardPanel : LeaderboardDependentPanel
{
    const float LeastHeight = 112, MostHeight = 144, ListHeight = 744, RewardSize = 92;

    Label rankTitle = null!, rankText = null!, prizesIn = null!, timer = null!;
    StackLayout rows = null!;
    SceneObject medal = null!, clock = null!;
    Routine? counting;
    float rowHeight;

    public override string TabKey => "EVENT_RANKING_REWARD_TAB";

    protected override SceneObject Make()
    {
        var scroll = Ui.Scroll(rows = Ui.Column(14).Stretched().Pad(14, 8, 14, 12));
        var chip = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("mark-clock", 46), timer = Ui.Text("", Style.Label with { Colour = Palette.Gold })).Pad(12, 0, 24, 0)).Height(56);
        var own = Ui.Column(16,
            medal = RankMedal.Make(rankText = Ui.Text("")).Object,
            (rankTitle = Ui.Text("", Style.Heading)).Aligned(Align.Centre).Shrinks(),
            (prizesIn = Ui.Text("EVENT_PRIZES_IN", Style.Note)).Aligned(Align.Centre).Shrinks(),
            clock = Ui.Row(0, chip).Aligned(Align.Centre).Object, Ui.Row(0, MakeSwitch()).Aligned(Align.Centre)).Width(400);
        return Ui.Row(24, own, scroll.Wide()).Stretched().Object;
    }

    protected override void Display()
    {
        base.Display();
        FollowSchedule();
        var (board, rank) = (Board, Rank);
        rankTitle.Key = $"EVENT_RANKING_TITLE_{shownLbType}";
        rankText.Text = rank > 0 ? rank.ToString("n0", TextProvider.NumberFormat) : "-";
        counting?.Stop();
        counting = rankTitle.Repeat(0, 1, () => ShowTime(board, rank));
        foreach (var row in rows.Object.Children.ToArray()) row.DestroyNow();
        var before = 0;
        var prizes = Record?.Rewards.ToList() ?? [];
        // Few rows fill the page too.
        rowHeight = Math.Clamp(ListHeight / Math.Max(1, prizes.Count) - rows.Spacing, LeastHeight, MostHeight);
        foreach (var reward in prizes)
        {
            var last = Record!.GetLastRank(reward);
            rows.Object.Add(Row(reward, before + 1, last, isOwn: rank > before && rank <= last));
            before = last;
        }
    }

    int Rank => eventData.eventSharedData.isTutorial ? eventData.GetFakeRank() : Board?.GetRank() ?? 0;

    /// <summary>Others gather points meanwhile.</summary>
    void ShowTime(EventBoard? board, int rank)
    {
        FollowSchedule();
        if ((board, rank) != (Board, Rank))
        {
            Display();
            return;
        }
        var left = board is null ? null : TimeSyncManager.GetTimeString(TickSpan.MillisecondsBefore(board.endTimeTick), upRounded: true);
        (clock.IsActive, prizesIn.Object.IsActive) = (board is not null, left is not null);
        timer.Text = left ?? TextProvider.GetText("SHOP_ITEM_EXPIRED");
    }

    /// <summary>A long event may have several rankings, one after the other.</summary>
    void FollowSchedule()
    {
        if (Board?.IsOver == true) UserInfo.Get()!.GetEventHistoryManager().RefreshEventCurrentRanks(eventData);
    }

    SceneObject Row(RankingRewardData reward, int first, int last, bool isOwn)
    {
        var text = Ui.Text("", Style.Paper.Sized(isOwn ? 38 : 32)).Shrinks();
        if (reward.localizationText != "") text.Key = reward.localizationText;
        else if (reward.objectives[0] is { type: RankingRewardObjectiveType.RANKING_RELATIVE, goal: var share }) text.Says("EVENT_RANKS_SHARE", $"{share}");
        else if (first == last) text.Says("EVENT_RANK_ONE", $"{last}");
        else text.Says("EVENT_RANKS", $"{first}", $"{last}");
        var rewards = Ui.Row(10);
        foreach (var loot in reward.loots.Select(loot => loot.lootData).OfType<SimpleLootData>()) RewardUtils.Create(true, loot.itemData, loot.quantity, rewards.Object, () => UIReward.Tile(RewardSize), preview: true, popupAnim: false);
        var row = Ui.Piece(Kit.Card, Ui.Row(20, Ui.Icon(first == 1 ? "mark-trophy" : "mark-flag", 60), text.Wide(), rewards).Pad(26, 0, 26, 8)).Height(rowHeight);
        if (isOwn) row.Colour = new(0xffffd36a);
        return row.Object;
    }
}
