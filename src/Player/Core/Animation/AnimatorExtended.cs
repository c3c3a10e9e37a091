namespace TinAndThread;

public static class AnimatorExtended
{
    /// <summary>Length of the animator's clip with that name; 0 when there is none.</summary>
    public static float GetDuration(this Animator? anim, string key) =>
        anim?.Clips.FirstOrDefault(clip => clip.Name == key)?.Length ?? 0;

    /// <summary>The same motion, played once or over and over.</summary>
    public static Clip Looping(this Clip clip, bool loops) => clip.Loops == loops ? clip
        : new Clip(clip.Name, clip.Length, loops) { Values = clip.Values, Words = clip.Words, Events = clip.Events };
}
