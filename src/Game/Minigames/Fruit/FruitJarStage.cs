namespace TinAndThread;

/// <summary>The jar on the kitchen table, with the bear who waits for his jam.</summary>
static class FruitJarStage
{
    [Template("scenes/minigames/fruit-jar")]
    static SceneObject Make()
    {
        var game = Ui.Make(new FruitMerger(), []).Fill();
        var bear = Ui.Figure("bear-medic", 400, 440).At(Align.BottomRight, -150, -92);
        bear.Figure.FacesLeft = true;
        var score = Ui.Text("0", Style.Reward.Sized(64)).Aligned(Align.Centre);
        var best = Ui.Text("", Style.Note.Sized(26)).Aligned(Align.Centre);
        var sign = Ui.Panel(Ui.Column(0, Ui.Text("FRUIT_JAM", Style.Title.Sized(32)).Aligned(Align.Centre), score, best)).Width(360).At(Align.TopRight, -90, 210);
        best.Say(() => TextProvider.GetText("FRUIT_BEST", $"{Best}"));
        game.ScoreChanged += () =>
        {
            if (game.Score / 50 > int.Parse(score.Text) / 50) bear.Figure.Play("cheer");
            score.Text = $"{game.Score}";
        };
        game.Ended += () => MinigameManager.GetInstance()?.Complete(game.Score);
        return Ui.Screen("Default", Room.Of("minigames/fruit/room", bear, sign, game)).Object;
    }

    static int Best => GameDataManager.Current?.GetMinigameDataList().Values.FirstOrDefault(static minigame => minigame.AssetName == "fruit-jar") is { } jar
        ? UserInfo.Get()?.GetMinigameStatusManager().GetBestScore(jar.internalId) ?? 0 : 0;
}
