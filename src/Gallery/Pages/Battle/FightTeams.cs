namespace TinAndThread.Gallery;

/// <summary>Six toys who have learned all their skills, against the king of the rug and his court.</summary>
static class FightTeams
{
    const int Level = 13, RoyalBattle = 9;

    static readonly string[] toys = ["nut-knight", "tin-soldier", "rag-witch", "tilly-tinder", "bear-medic", "crane-archer"];

    public static List<PlayableUnitConfig?> Toys(GameDataManager data) =>
        [.. data.GetPlayableUnitDataList().Values.Where(unit => toys.Contains(unit.AssetName)).OrderBy(unit => unit.positionPriority).Select(unit =>
        {
            var toy = new PlayableUnitConfig();
            toy.Init(unit, 1, Level, 0, [], 0);
            return toy;
        })];

    public static BattleData.EnemyWave Foes(GameDataManager data) => data.GetBattleDataList()[RoyalBattle].waves[^1];
}
