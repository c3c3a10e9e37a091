namespace TinAndThread.Gallery;

/// <summary>Toys of every rarity and state, without an account.</summary>
static class Toys
{
    static readonly (string Look, string Name, Rarity Rarity, ClassEnum Class, int Level, int Star)[] all =
    [
        ("rag-witch", "Mend", Rarity.MYTHIC, ClassEnum.Darkness, 22, 4), ("tin-soldier", "Captain Corky", Rarity.LEGENDARY, ClassEnum.Fire, 24, 4),
        ("old-bristle", "Old Bristle", Rarity.LEGENDARY, ClassEnum.Light, 100, 10), ("volt-robot", "Sparkplug", Rarity.EPIC, ClassEnum.Electric, 20, 7),
        ("crane-archer", "Orin Foldwing of the Paper Cliffs", Rarity.EPIC, ClassEnum.Wind, 19, 3), ("bear-medic", "Dr. Honeypaw", Rarity.RARE, ClassEnum.Nature, 18, 5),
        ("mitten", "Mitten", Rarity.RARE, ClassEnum.Water, 0, 0), ("nut-knight", "Sir Crackwell", Rarity.COMMON, ClassEnum.Earth, 16, 1),
    ];

    public static int Count => all.Length;

    public static PlayableUnitData Data(int index)
    {
        var toy = all[index % all.Length];
        return new PlayableUnitData
        {
            internalId = 9000 + index, nameLoca = toy.Name, rarity = toy.Rarity, classMask = toy.Class, traitMask = TraitEnum.Assault, menuIcon = new($"faces/{toy.Look}"),
            shard = new ShardItemData { iconRef = new($"ui/icon-shard-{toy.Rarity.ToString().ToLowerInvariant()}") },
            segments = GameDataManager.Current!.GetPlayableUnitDataList().Values.First().segments,
        };
    }

    /// <summary>None for a toy that is not found yet.</summary>
    public static PlayableUnitConfig? Owned(int index, PlayableUnitData data)
    {
        var toy = all[index % all.Length];
        if (toy.Level == 0) return null;
        var config = new PlayableUnitConfig();
        config.Init(data, toy.Star, toy.Level, 0, [], 0);
        return config;
    }
}
