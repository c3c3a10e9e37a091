using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Finds sounds ("battle/hit-tin"), mixers and music in the content by their ids.</summary>
public static class SoundAssets
{
    static readonly GameLocal<Dictionary<string, SoundClip?>> clips = new(() => []);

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
        var settings = new JsonSerializerSettings { Converters = [new AssetReferenceConverter()] };
        var content = World.Current.Content;
        foreach (var path in content.Files("data/music", "*.json"))
            if (content.Read(path, text => JsonConvert.DeserializeObject<Dictionary<string, MusicConfig>>(text, settings))?.GetValueOrDefault(id) is { } music)
            {
                music.AssetName = id;
                return music;
            }
        return null;
    }
}
