namespace TinAndThread;

/// <summary>Explains an event score.</summary>
public sealed partial class UiVictory
{
    /// <summary>The score before its bonuses.</summary>
    public float ComputeLoot() => ScoreLines.GetBase(score, resultData.score!);

    public void OpenScoreDetail()
    {
        if (resultData.score is { } made)
            PopupManager.OpenPopup(new ScoreDetailData(resultData.sceneType, ScreenType.SCORE_DETAIL, ScoreLines.Of(score, made), score));
    }
}
