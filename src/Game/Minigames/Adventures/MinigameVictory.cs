namespace TinAndThread;

/// <summary>The end of a small adventure: its last sentence, and what it gave.</summary>
public sealed class MinigameVictory : PopupResultRewards
{
    /// <summary>Whoever comes so close to his best hears of it.</summary>
    const float NearMiss = 0.2f;

    public MenuSound jingle = new() { clip = new("music/win") };
    Label textEndSentence = null!, best = null!;
    Button again = null!;
    SceneObject rewards = null!;

    [Screen(ScreenType.MINIGAME_RESULT)]
    static MinigameVictory Template() => Ui.For<MinigameVictory>(popup =>
    {
        popup.textEndSentence = Ui.Paragraph("", Style.Label.Sized(32)).Aligned(Align.Centre);
        popup.rewards = popup.Rewards().Object;
        return Ui.Layers(
            Ui.Make(new Confetti(), []).Fill(),
            Ui.Popup("ADVENTURE_SOLVED", 900, Ui.Column(30, popup.textEndSentence, popup.best = Ui.Text("", Style.Title.Sized(46) with { Colour = Palette.Gold }).Aligned(Align.Centre), popup.rewards,
                Ui.Row(20, (popup.again = Ui.Button("ADVENTURE_AGAIN", Look.Second, popup.PlayAgain, height: 96)).Share(), Ui.Button("GREAT", Look.Go, popup.Close, height: 96).Share())))).Fill();
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (NavigationData)navigationData;
        textEndSentence.Says(data.minigameData.minigameEndSentence, $"{data.score}");
        rewards.IsActive = data.shownLoots.Count > 0;
        // Where something is counted there is something to beat.
        best.Object.IsActive = again.Object.IsActive = data.score > 0;
        var missing = data.best - data.score;
        if (missing < 0 && data.best > 0) best.Key = "ADVENTURE_NEW_BEST";
        else if (missing > 0 && missing < data.best * NearMiss) best.Says("ADVENTURE_NEARLY", $"{missing}");
        else best.Says("ADVENTURE_BEST", $"{Math.Max(data.score, data.best)}");
        SoundManager.GetInstance()?.PlayJingle(jingle);
    }

    public override void Close()
    {
        Leave();
        MinigameManager.GetInstance()?.ExitMinigameScene();
    }

    void PlayAgain()
    {
        Leave();
        MinigameManager.GetInstance()?.PlayAgain();
    }

    void Leave()
    {
        base.Close();
        SoundManager.GetInstance()?.StopJingle();
    }

    public sealed class NavigationData(MinigameData minigameData, List<Receivable> loots, int score, int best)
        : ResultRewardsData(SceneType.MINIGAME, ScreenType.MINIGAME_RESULT, loots, ReceivableSourceEnum.MINIGAME)
    {
        public readonly MinigameData minigameData = minigameData;
        public readonly int score = score;

        /// <summary>What was the best until now.</summary>
        public readonly int best = best;
    }
}
