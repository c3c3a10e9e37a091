namespace TinAndThread;

/// <summary>
/// How the battles of a region follow from those of the story, when they are too many to be written: the same foes, mixed anew and as
/// strong as the height asks for.
/// </summary>
public sealed class ClimbRule
{
    public sealed class Prize
    {
        /// <summary>On each floor whose number this divides.</summary>
        public int every = 1;
        public List<Loot> loots = [];

        /// <summary>One of them each time, not all.</summary>
        public bool inTurn;

        public IEnumerable<Loot> On(int floor) => floor % every != 0 ? [] : inTurn ? [loots[(floor / every - 1) % loots.Count]] : loots;
    }

    const int LordEvery = 5;

    public int floors;

    /// <summary>The number of the first battle; the others follow.</summary>
    public int firstId;

    /// <summary>The battle of the story that the first floor is made for, and how many more each floor above it.</summary>
    public float start, step = 1;

    /// <summary>Of that strength: less where only some toys may climb.</summary>
    public float share = 1;

    /// <summary>Lets climbs at one height meet different foes.</summary>
    public int shuffle;

    public string nameLoca = "";
    public List<Cost> costs = [];
    public List<BattleData.UnlockCondition> unlockConditions = [];
    public SceneReference? battleSceneRef;
    public List<Prize> prizes = [];

    /// <summary>The battle of the story that a floor is made for.</summary>
    public float HeightOf(int floor) => start + step * (floor - 1);

    public List<BattleData> Build(IReadOnlyList<BattleData> story)
    {
        var battles = new List<BattleData>();
        for (var floor = 1; floor <= floors; floor++)
        {
            var source = SourceOf(floor, story.Count);
            var strength = share * StoryPower.MadeFor(HeightOf(floor)) / StoryPower.MadeFor(source);
            var battle = new BattleData
            {
                internalId = firstId + floor - 1, nameLoca = nameLoca, nodeTextLoca = $"{floor}", costs = costs, battleSceneRef = battleSceneRef,
                loots = [.. prizes.SelectMany(prize => prize.On(floor))],
                unlockConditions = floor == 1 ? unlockConditions : [new() { battleId = battles[^1].internalId, battleV2 = battles[^1] }],
                waves = [.. story[source - 1].waves.Select(wave => new BattleData.EnemyWave { enemies = [.. wave.enemies.Select(foe => Grow(foe, strength, HeightOf(floor) - source))] })],
            };
            battles.Add(battle);
        }
        return battles;
    }

    /// <summary>Every fifth floor a lord, else somebody who lives near that height.</summary>
    int SourceOf(int floor, int storyLength)
    {
        const int region = 9, near = 8;
        if (floor % LordEvery == 0) return region * (1 + (floor / LordEvery + shuffle) % (storyLength / region));
        var source = Math.Max(1, Math.Min((int)HeightOf(floor), storyLength) - (floor * 5 + shuffle * 3) % near);
        return source % region == 0 ? source - 1 : source;
    }

    static BattleData.Enemy? Grow(BattleData.Enemy? foe, float strength, float levels) => foe is null ? null : new()
    {
        unitData = foe.unitData, unitDataType = foe.unitDataType, ennemyType = foe.ennemyType, ai = foe.ai, starLevel = foe.starLevel,
        hp = (int)(foe.hp * strength), attack = (int)(foe.attack * strength), level = Math.Max(1, foe.level + (int)levels),
    };
}
