namespace TinAndThread;

/// <summary>Opens the list of what made up a score.</summary>
public sealed class ScoreDetailData(SceneType sceneType, ScreenType screenType, List<(long Score, string Text)> details, long totalScore)
    : NavigationLayerData(sceneType, screenType)
{
    public List<(long Score, string Text)> details = details;
    public long totalScore = totalScore;
}
