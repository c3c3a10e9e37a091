/*
 * Builds a screen of volume sliders, music buttons and effect buttons, and routes their clicks to
 * the SoundManager that Open fetches. Captions come from the file names in the sound folders, and
 * Play taps some of those names, so renaming such a file breaks the visit.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Everything that can be heard, to click through.</summary>
public sealed class SoundPage : GalleryPage
{
    static readonly Vector2 cell = new(268, 72);

    SoundManager sounds = null!;

    public override void Open()
    {
        CoreServices.Place();
        PlatformServices.Place();
        // Set before the screen is built, because Left reads the volumes and binds the slider
        // callbacks to this instance at once.
        sounds = SoundManager.GetInstance()!;
        sounds.splashScreenAudioMixer = new AssetReference("mixers/house");
        sounds.LoadStartingAudioMixer();
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Colour(Palette.DarkFelt).Fill(), Ui.Row(32, Left(), Effects().Wide()).Stretched().Pad(40, 40, 40, 40)));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Tap("battle");
        visit.Host.RunSeconds(0.2f);
        visit.Picture("playing");
        visit.Host.Tap("boss");
        visit.Host.Until(() => sounds.CurrentMusic?.AssetName == "boss", "the music has changed", 90);
        visit.Host.Tap("hit-tin");
        visit.Host.Tap("win");
        // The hit and the jingle must both end within 900 frames while the boss music goes on,
        // which leaves one playing sound.
        visit.Host.Until(() => World.Current.Sound.PlayingCount == 1, "only the music still plays", 900);
    }

    StackLayout Left() => Ui.Column(24,
        Ui.Card(
            Ui.Slider("Music", sounds.SetMusicVolume, "mark-note", value: sounds.GetMusicVolume()),
            Ui.Slider("Effects", sounds.SetSfxVolume, "mark-speaker", value: sounds.GetSfxVolume())),
        Buttons("music", Look.Go, columns: 2, name => PlayMusic(name)),
        Ui.Row(20,
            Ui.Button("Quiet", Look.Second, () => sounds.SetPopupMusicSnapshot("Quiet"), height: 72).Share(),
            Ui.Button("Normal", Look.Second, sounds.RestoreCurrentMusicSnapshot, height: 72).Share())).Width(700);

    ScrollView Effects() => Ui.Scroll(Ui.Column(24,
        Buttons("interface", Look.Second, columns: 4, name => Play($"interface/{name}")),
        Buttons("battle", Look.Danger, columns: 4, name => Play($"battle/{name}"))));

    /// <summary>A button for each file of a folder.</summary>
    static GridLayout Buttons(string folder, ButtonLook look, int columns, Action<string> clicked)
    {
        var grid = Ui.Grid(columns, cell, 16);
        // The name without its extension serves as both caption and argument:
        // sound/battle/hit-tin.ogg gives a button "hit-tin", which Effects turns into the clip
        // "battle/hit-tin".
        foreach (var name in World.Current.Content.Files($"sound/{folder}", "*.ogg").Select(path => Path.GetFileNameWithoutExtension(path)))
        {
            Button button = Ui.Button(name, look, () => clicked(name), height: cell.Y);
            grid.Object.Add(button.With(new GenericButtonSFX()));
        }
        return grid;
    }

    void PlayMusic(string name)
    {
        // These four are played as jingles from a clip; other names are taken as music configs, so
        // a new jingle file has to be listed here.
        if (name is "win" or "loss" or "joy" or "grown") sounds.PlayJingle(Sound($"music/{name}"));
        else sounds.PlayMusic(new MusicConfigAssetReference(name));
    }

    void Play(string name) => sounds.PlayMenuSound(Sound(name));

    static MenuSound Sound(string name) => new() { clip = new SoundReference(name), soundConditionType = BaseSound.SoundConditionType.NONE };
}
