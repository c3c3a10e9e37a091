namespace TinAndThread;

/// <summary>Finds sounds ("battle/hit-tin"), mixers and music in the content by their ids.</summary>
public static class SoundAssets
{
    static readonly GameLocal<Dictionary<string, SoundClip?>> clips = new(() => []);
    static readonly GameLocal<Dictionary<string, SoundClip[]>> variants = new(() => []);

    public static void Provide(World world)
    {
        world.Assets.Provide(id => Find(new SoundReference(id)));
        world.Assets.Provide(id => ReadMixer(world.Content, id));
        world.Assets.Provide(FindMusic);
    }

    /// <summary>None when its file is damaged: then the game is silent.</summary>
    public static SoundMixer? ReadMixer(Content content, string id) => OrSilence(() => content.Read($"sound/{id}.json", text => new SoundMixer(text)));

    /// <summary>At once: a clip's file is small, and what was asked for once stays known.</summary>
    public static SoundClip? Find(SoundReference? reference)
    {
        if (reference is null) return null;
        if (!clips.Value.TryGetValue(reference.id, out var clip)) clips.Value[reference.id] = clip = Read(reference.id);
        return clip;
    }

    /// <summary>
    /// What is heard often lies there several times ("battle/hit-felt", "battle/hit-felt-2" and so on), and each play takes another one.
    /// </summary>
    public static SoundClip? Next(SoundReference? reference)
    {
        if (reference is null || Find(reference) is not { } first) return null;
        if (!variants.Value.TryGetValue(reference.id, out var all)) variants.Value[reference.id] = all = [first, .. Others(reference.id)];
        if (all.Length == 1) return first;
        var chosen = 1 + BattleLib.RandomHelper.GetNext(all.Length - 1);
        // The one that was played last waits in front.
        (all[0], all[chosen]) = (all[chosen], all[0]);
        return all[0];
    }

    static IEnumerable<SoundClip> Others(string id)
    {
        for (var number = 2; World.Current.Content.Has($"sound/{id}-{number}.ogg"); number++)
            if (Find(new SoundReference($"{id}-{number}")) is { } clip) yield return clip;
    }

    static SoundClip? Read(string id)
    {
        var content = World.Current.Content;
        var path = new[] { $"sound/{id}.ogg", $"sound/{id}.wav" }.FirstOrDefault(content.Has);
        if (path is null)
        {
            Log.Error($"There is no sound {id}.");
            return null;
        }
        return OrSilence(() => Content.Named(path, () => new SoundClip(id, content.Bytes(path))));
    }

    static T? OrSilence<T>(Func<T> read) where T : class
    {
        try { return read(); }
        catch (InvalidDataException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>Music plays before the other records are read.</summary>
    static MusicConfig? FindMusic(string id)
    {
        var records = GameContent.ReadMusic(World.Current.Content);
        foreach (var fault in records.Faults) Log.Error(fault);
        return records.Find<MusicConfig>(id);
    }
}
