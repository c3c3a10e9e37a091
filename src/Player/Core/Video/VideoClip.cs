using System.Numerics;
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>A little film of drawn pictures, each of which the camera may move over. From "video/NAME.json" of the content.</summary>
public sealed record VideoClip(IReadOnlyList<VideoShot> Shots)
{
    [JsonIgnore]
    public float Length => Shots.Sum(shot => shot.Seconds);

    public static VideoClip? Find(Content content, string name) =>
        content.Has($"video/{name}.json") ? content.Json<VideoClip>($"video/{name}.json") : null;

    /// <summary>What is on the screen at a moment, and how far it is.</summary>
    public (VideoShot Shot, float Progress) At(float time)
    {
        foreach (var shot in Shots)
        {
            if (time < shot.Seconds) return (shot, time / shot.Seconds);
            time -= shot.Seconds;
        }
        return (Shots[^1], 1);
    }
}

/// <param name="Picture">Below content/art.</param>
/// <param name="From">The zoom at the start, and the point of the picture that stays in place, as fractions of it.</param>
public sealed record VideoShot(string Picture, float Seconds, Vector3? From = null, Vector3? To = null)
{
    static readonly Vector3 whole = new(0.5f, 0.5f, 1);

    /// <summary>The point and the zoom (Z) at this part of the shot.</summary>
    public Vector3 ViewAt(float progress) => Vector3.Lerp(From ?? whole, To ?? From ?? whole, progress);
}
