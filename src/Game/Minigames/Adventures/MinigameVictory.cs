namespace TinAndThread;

/// <summary>The end of a small adventure: its last sentence, and what it gave.</summary>
public sealed class MinigameVictory : PopupResultRewards
{
    /// <summary>Whoever comes so close to his best hears of it.</summary>
    const float NearMiss = 0.2f;

    const float StarSize = 110, BeforeStars = 0.5f;

    public MenuSound jingle = new() { clip = new("music/joy") };
    Label textEndSentence = null!, best = null!;
    Button again = null!, leave = null!;

    /// <summary>It may still be playing.</summary>
    readonly HastyFinger finger = new();
    SceneObject rewards = null!, laughing = null!;
    StackLayout stars = null!;

    [Screen(ScreenType.MINIGAME_RESULT)]
    static MinigameVictory Template() => Ui.For<MinigameVictory>(popup =>
    {
        popup.textEndSentence = Ui.Paragraph("", Style.Label.Sized(32)).Aligned(Align.Centre);
        popup.rewards = popup.Rewards().Object;
        return Ui.Layers(
            Ui.Make(new Confetti(), []).Fill(),
            popup.laughing = Ui.Layers(ResultToy.Cheering(LeadingToy.Look, -640, 90), ResultToy.Cheering(LeadingToy.Friend, 640, 90)).Fill().Object,
            Ui.Popup("ADVENTURE_SOLVED", 900, Ui.Column(30, popup.textEndSentence, popup.stars = Ui.Row(14).Aligned(Align.Centre),
                popup.best = Ui.Text("", Style.Title.Sized(46) with { Colour = Palette.Gold }).Aligned(Align.Centre).Shrinks(30), popup.rewards,
                Ui.Row(20, (popup.again = Ui.Button("ADVENTURE_AGAIN", Look.Second, popup.PlayAgain, height: 96)).Share(), (popup.leave = Ui.Button("GREAT", Look.Go, popup.Thank, height: 96)).Share())))).Fill();
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        finger.Surprise();
        var data = (NavigationData)navigationData;
        textEndSentence.Says(data.minigameData.minigameEndSentence, $"{data.score}");
        rewards.IsActive = data.shownLoots.Count > 0;
        // Where something is counted there is something to beat, and who has missed a joke may look for it.
        var jokes = data.minigameData.structure.Extras.ToList();
        var found = jokes.Count(static joke => joke.SequenceIsValidated());
        best.Object.IsActive = data.score > 0 || jokes.Count > 0;
        again.Object.IsActive = data.score > 0 || found < jokes.Count;
        laughing.IsActive = stars.Object.IsActive = jokes.Count > 0 && found == jokes.Count;
        if (laughing.IsActive) ShowStars(found);
        if (laughing.IsActive) best.Key = "ADVENTURE_EVERY_JOKE";
        else if (jokes.Count > 0) best.Says("ADVENTURE_JOKES", $"{found}", $"{jokes.Count}");
        else ShowScore(data.score, data.best);
        SoundManager.GetInstance()?.PlayJingle(jingle);
    }

    protected override void OnFrame()
    {
        finger.Fade(again);
        finger.Fade(leave);
    }

    /// <summary>One for each joke.</summary>
    void ShowStars(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var star = Ui.Picture("ui/star-full", StarSize, StarSize);
            stars.Object.Add(star.Object);
            WonStar.Appear(star.Object, i, BeforeStars);
        }
    }

    void ShowScore(int score, int before)
    {
        var missing = before - score;
        if (missing < 0 && before > 0) best.Key = "ADVENTURE_NEW_BEST";
        else if (missing > 0 && missing < before * NearMiss) best.Says("ADVENTURE_NEARLY", $"{missing}");
        else best.Says("ADVENTURE_BEST", $"{Math.Max(score, before)}");
    }

    public override void Close()
    {
        Leave();
        MinigameManager.GetInstance()?.ExitMinigameScene();
    }

    /// <summary>The buttons lie higher when a round paid nothing: a second tap at the old place is no wish to leave.</summary>
    public override void OnTapBeside() { }

    void Thank()
    {
        if (!finger.IsOn(leave)) Close();
    }

    void PlayAgain()
    {
        if (finger.IsOn(again)) return;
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
