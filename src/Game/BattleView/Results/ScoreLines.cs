namespace TinAndThread;

/// <summary>Splits an event score into what it was made of.</summary>
public static class ScoreLines
{
    /// <summary>What is left without the sponsor's share and the bonuses for quick wins and heroes.</summary>
    public static float GetBase(long score, BattleResultScreen.NavigationData.Score made) =>
        score / made.globalBoost / (1 + made.Efficiency + made.heroBonus.Sum(static bonus => bonus.Ratio));

    /// <summary>Roundings end up in the bonus for a quick win, which comes last.</summary>
    public static List<(long Score, string Text)> Of(long score, BattleResultScreen.NavigationData.Score made)
    {
        var loot = GetBase(score, made);
        var power = (long)(made.enemiesPower / 100f);
        List<(long, string)> lines = [(power, TextProvider.GetText("SCORE_DETAIL_BASE"))];

        var fromAd = (long)((made.globalBoost - 1) * score / made.globalBoost);
        if (fromAd > 0) lines.Add((fromAd, TextProvider.GetText("SCORE_DETAILS_AD_BOOST")));

        var bonus = (long)MathF.Round(loot - power, MidpointRounding.ToEven);
        if (bonus > 0) lines.Add((bonus, TextProvider.GetText("SCORE_DETAIL_BONUS")));

        var rest = score - Math.Max(0, fromAd) - power - bonus;
        foreach (var (ratio, text) in made.heroBonus)
        {
            var share = (long)MathF.Floor(loot * ratio);
            lines.Add((share, TextProvider.GetText(text)));
            rest -= share;
        }
        if (rest > 0) lines.Add((rest, TextProvider.GetText("EFFICIENCY_BONUS")));
        return lines;
    }
}
