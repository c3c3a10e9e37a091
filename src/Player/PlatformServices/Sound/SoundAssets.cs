using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Finds sounds ("battle/hit-tin"), mixers and music in the content by their ids.</summary>
public static class SoundAssets
{
    static readonly GameLocal<Dictionary<string, SoundClip?>> clips = new(() => []);

    public static void Provide(World world)
    {
        world.Assets.Provide(id => Find(new SoundReference(id)));
        world.Assets.Provide(id => new SoundMixer(world.Content.Text($"sound/{id}.json")));
        world.Assets.Provide(FindMusic);
    }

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
        return new SoundClip(id, content.Bytes(path));
    }

    /// <summary>Music plays before the other records are read.</summary>
    static MusicConfig? FindMusic(string id)
    {
        var settings = new JsonSerializerSettings { Converters = [new AssetReferenceConverter()] };
        var content = World.Current.Content;
        foreach (var path in content.Files("data/music", "*.json"))
            if (JsonConvert.DeserializeObject<Dictionary<string, MusicConfig>>(content.Text(path), settings)?.GetValueOrDefault(id) is { } music)
            {
                music.AssetName = id;
                return music;
            }
        return null;
    }
}
