/*
 * Steps a clip through time: PlayVideo stores clip, callback and a zero clock and draws the first
 * view at once, OnFrame adds the frame's time and redraws, and End, reached by time or by Skip,
 * clears the state and tells the caller.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Plays a video over the whole screen and tells once when it is over or skipped.</summary>
public sealed class VideoOverlay : Component
{
    /// <summary>Shows the pictures; its parent cuts off what stands out.</summary>
    public required Image screen;
    public FeedbackPlayer? onClickFb;

    VideoClip? clip;
    Action? onEndVideo;
    float time;

    public bool IsPlaying => clip is not null;

    public void PlayVideo(VideoClip clip, Action? endCallback)
    {
        (this.clip, onEndVideo, time) = (clip, endCallback, 0);
        Show();
    }

    public void Skip() => End();
    public void OnClickBackground() => onClickFb?.Play();

    protected override void OnFrame()
    {
        if (clip is null) return;
        time += Clock.Delta;
        if (time >= clip.Length) End();
        else Show();
    }

    void Show()
    {
        // An empty clip has no last shot for At to fall back on; its length of 0 lets the next
        // frame end it.
        if (clip is not { Shots.Count: > 0 }) return;
        var (shot, progress) = clip.At(time);
        var view = shot.ViewAt(progress);
        screen.Picture = Pictures.Find(shot.Picture);
        screen.Fit = ImageFit.Cover;
        screen.Rect.Pivot = new Vector2(view.X, view.Y);
        screen.Rect.Fill();
        screen.Rect.Scale = new Vector2(view.Z);
    }

    void End()
    {
        if (clip is null) return;
        // Clip and callback are cleared before the call, so the callback may start another video
        // without having it wiped here.
        clip = null;
        var ended = onEndVideo;
        onEndVideo = null;
        ended?.Invoke();
    }
}
