namespace TinAndThread;

/// <summary>The end of a small adventure: its last sentence, and what it gave.</summary>
public sealed class MinigameVictory : PopupResultRewards
{
    public MenuSound jingle = new() { clip = new("music/win") };
    Label textEndSentence = null!;
    SceneObject rewards = null!;

    [Screen(ScreenType.MINIGAME_RESULT)]
    static MinigameVictory Template() => Ui.For<MinigameVictory>(popup =>
    {
        popup.textEndSentence = Ui.Paragraph("", Style.Label.Sized(32)).Aligned(Align.Centre);
        popup.rewards = popup.Rewards().Object;
        return Ui.Layers(
            Ui.Make(new Confetti(), []).Fill(),
            Ui.Popup("ADVENTURE_SOLVED", 900, Ui.Column(30, popup.textEndSentence, popup.rewards, Ui.Button("GREAT", Look.Go, popup.Close, height: 96)))).Fill();
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (NavigationData)navigationData;
        textEndSentence.Says(data.minigameData.minigameEndSentence, $"{data.score}");
        rewards.IsActive = data.shownLoots.Count > 0;
        SoundManager.GetInstance()?.PlayJingle(jingle);
    }

    public override void Close()
    {
        base.Close();
        SoundManager.GetInstance()?.StopJingle();
        MinigameManager.GetInstance()?.ExitMinigameScene();
    }

    public sealed class NavigationData(MinigameData minigameData, List<Receivable> loots, int score)
        : ResultRewardsData(SceneType.MINIGAME, ScreenType.MINIGAME_RESULT, loots, ReceivableSourceEnum.MINIGAME)
    {
        public readonly MinigameData minigameData = minigameData;
        public readonly int score = score;
    }
}
