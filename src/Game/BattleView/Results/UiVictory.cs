/*
 * Takes a won battle from its rewards to a state in which the panel may close. Init stores the
 * result and starts the cards; when they finish or are skipped, the state becomes ENDED, or
 * RANK_SHOWING in the arena, where ShowRank has to follow before CanClose is true. Earned double
 * loot sends the panel back to REWARDS_SHOWING for a second run. Init must come first, since the
 * later steps read resultData.
 */
namespace TinAndThread;

/// <summary>Reveals what a victory gave, and in the arena the new rank.</summary>
public sealed partial class UiVictory : UiBehaviour
{
    /// <summary>
    /// RANK_SHOWING means that the rewards are done and the rank is due; ShowRank itself sets
    /// ENDED.
    /// </summary>
    public enum State { NOT_STARTED, REWARDS_SHOWING, ENDED, RANK_SHOWING }

    /// <summary>In the order in which they are earned.</summary>
    public List<SceneObject> starObjects = [];
    public SceneObject victoryObject2 = null!;
    public List<SceneObject> arenaObjects = [], doubleLoot = [];
    public RewardCards rewards = null!;
    public Label currentRank = null!, newRank = null!;

    BattleResultScreen.NavigationData resultData = null!;
    MenuSound? jingle;
    /// <summary>
    /// canDouble says whether the offer still stands; it is read each time the cards finish or are
    /// skipped.
    /// </summary>
    bool appearHasSounded, canDouble;

    /// <summary>Of the event, in the rewards shown.</summary>
    long score;
    State state;

    /// <summary>
    /// A rank of 0 still counts as arena, only a negative one does not.
    /// </summary>
    bool IsArena => resultData.battleConfig.currentRank >= 0;

    public bool CanClose() => state == State.ENDED;
    public bool IsOnRankScreen() => state == State.RANK_SHOWING;

    public void Init(BattleResultScreen.NavigationData data)
    {
        resultData = data;
        rewards.rewardAnimController.SetOnAnimationCompletedCallback(OnRewardAnimationComplete);
        var mode = data.battleConfig.battle.mode;
        ShowStars(data.battleConfig.battle.CountsStars(), data.numStars);
        stage.Text = data.battleConfig.battle.GetNameLoca();
        // Without a standing list every toy passes, since null is not false.
        ResultToy.ShowTeam(data.battleConfig, toys, toy => data.standing?.Contains(toy.internalId) != false);
        // They have come to the front: nobody stands in two places.
        foreach (var unit in BattleRunner.instance?.GetHumanController()?.GetUnits() ?? []) unit.HideUnit();
        SetActive(arenaObjects, false);
        SetActive(doubleLoot, false);
        canDouble = data.OffersDouble;
        doublePlace.Object.IsActive = canDouble;
        jingle = GameManager.GetJingle(true, mode);
        SoundManager.GetInstance()?.PlayJingle(jingle);
        // Must precede Show, which may complete at once, and completion moves on only from this
        // state.
        state = State.REWARDS_SHOWING;
        victoryObject2.IsActive = true;
        Show(data.loots ?? []);
    }

    public void Skip()
    {
        if (!appearHasSounded) rewards.PlayAppear();
        rewards.rewardAnimController.SkipAnim();
        state = IsArena ? State.RANK_SHOWING : State.ENDED;
        SetActive(doubleLoot, canDouble);
    }

    /// <summary>
    /// The smaller number wins: from 40, beating 12 gives 12; from 8, beating 50 stays 8. Without
    /// an opponent the text is empty.
    /// </summary>
    public void ShowRank()
    {
        victoryObject2.IsActive = false;
        doublePlace.Object.IsActive = false;
        SetActive(arenaObjects, true);
        currentRank.Text = $"{TextProvider.GetText("PVP_YOUR_RANK")} {resultData.battleConfig.currentRank}";
        // Whoever is among the first also fights those behind him.
        newRank.Text = resultData.battleConfig.pvpOpponent is { } beaten ? $"{Math.Min(beaten.rank, resultData.battleConfig.currentRank)}" : "";
        state = State.ENDED;
    }

    /// <summary>Its place stays free, as somebody may be about to tap beside it.</summary>
    public void WithdrawDouble()
    {
        // Cleared as well as hidden, or the end of the card animation would bring the button back.
        canDouble = false;
        SetActive(doubleLoot, false);
    }

    public void OnDoubleLootEarned(BaseLootResponse response)
    {
        canDouble = false;
        doublePlace.Object.IsActive = false;
        state = State.REWARDS_SHOWING;
        Show(OfflineHelper.FuseLoots(response.loots, resultData.loots ?? []));
    }

    protected override void OnDestroyed()
    {
        if (jingle?.clip is not null) SoundManager.GetInstance()?.StopJingle();
    }

    void Show(List<Receivable> loots)
    {
        // AddToScore sums over the cards, so without this reset a second run would add to the
        // first: 100, then 200 fused, would read 300.
        score = 0;
        appearHasSounded = true;
        // False means no animation to wait for, so completion is called here.
        if (!rewards.Show(loots, AddToScore)) OnRewardAnimationComplete();
    }

    void AddToScore(UIReward reward, ItemData item, long quantity)
    {
        if (item is not EventItemData { IsScore: true }) return;
        score += quantity;
        // The sum is kept even without score details; only the button is left out. OpenScoreDetail
        // reads the sum when tapped, so it includes cards added later.
        if (resultData.score is null) return;
        if (reward.infoButton is null) reward.infoButton = Ui.RoundButton("mark-paper", Look.Second, size: 52).At(Align.TopRight, 14, -14);
        reward.Object.Add(reward.infoButton);
        reward.infoButton.Object.IsActive = true;
        reward.infoButton.Clicked += OpenScoreDetail;
    }

    void OnRewardAnimationComplete()
    {
        // A completion that arrives after Skip or ShowRank leaves their state alone.
        if (state == State.REWARDS_SHOWING) state = IsArena ? State.RANK_SHOWING : State.ENDED;
        SetActive(doubleLoot, canDouble);
    }

    static void SetActive(List<SceneObject> parts, bool isActive)
    {
        foreach (var part in parts) part.IsActive = isActive;
    }
}
