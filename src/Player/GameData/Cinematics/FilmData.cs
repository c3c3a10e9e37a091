using System.Numerics;

namespace TinAndThread;

/// <summary>A film that toys play, shot by shot. Places are in the measure of a screen of 1920 by 1080; feet stand between 640 and 880.</summary>
public sealed class FilmData : DataAsset
{
    public List<FilmShot> shots = [];

    public float Length => shots.Sum(shot => shot.seconds);
}

public sealed class FilmShot
{
    /// <summary>A painted ground, with its hour if any: "kitchen/dawn".</summary>
    public string ground = "";
    public float seconds;

    /// <summary>The last picture stays while somebody talks over it.</summary>
    public bool stays;

    /// <summary>How many windows of the house are warm.</summary>
    public int lamps;
    public List<FilmThing> things = [];

    /// <summary>In order of time. Those at 0 say how the shot begins.</summary>
    public List<FilmCue> cues = [];
}

/// <summary>A toy or a thing on the set.</summary>
public sealed class FilmThing
{
    /// <summary>What cues call it; the look or the picture when it has no other.</summary>
    public string name = "";

    /// <summary>Of a toy.</summary>
    public LookReference? look;

    /// <summary>It stands for all toys that the player has.</summary>
    public bool isEverybody;

    /// <summary>Of a thing.</summary>
    public PictureReference? picture;

    /// <summary>For pictures out of art/effects, which have none of their own: "ice", "dust".</summary>
    public string colour = "";
    public Vector2 at;
    public float size = 0.9f;
    public bool facesLeft;
    public float opacity = 1;

    /// <summary>Only its shape is seen, in the dark.</summary>
    public bool isShadow;

    /// <summary>Lies before or behind others whatever its place.</summary>
    public int order;

    public string Name => name != "" ? name : look?.id ?? picture?.id ?? "";
}

/// <summary>Something that happens in a shot. What isn't written stays as it is.</summary>
public sealed class FilmCue
{
    /// <summary>When, and how long it takes.</summary>
    public float at, seconds;

    /// <summary>To whom; several at once are parted by spaces. The camera and the light need nobody.</summary>
    public string who = "";

    /// <summary>Goes there, in so many hops.</summary>
    public Vector2? to;
    public int hops;
    public float? size;
    public float? opacity;

    /// <summary>Degrees.</summary>
    public float? turn;
    public bool? facesLeft;

    /// <summary>A motion of figures, such as "cheer".</summary>
    public string play = "";

    /// <summary>A face, such as "angry"; "none" for the usual one.</summary>
    public string mood = "";

    /// <summary>A part that the toy has to do without, such as "back"; "none" gives it back.</summary>
    public string lacks = "";

    /// <summary>Words to read, said by the one who is named, or by nobody.</summary>
    public string words = "";
    public SoundReference? sound;
    public MusicConfigAssetReference? music;

    /// <summary>What is seen now becomes a picture that the player may keep.</summary>
    public bool takesPicture;

    /// <summary>What the camera looks at, and how near it is.</summary>
    public Vector2? view;
    public float? zoom;

    /// <summary>The middle of the light, how far it reaches, and how dark it is outside of it.</summary>
    public Vector2? light;
    public float? reach;
    public float? dark;
}
