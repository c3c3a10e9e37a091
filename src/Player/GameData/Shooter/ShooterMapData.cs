using System.Numerics;

namespace TinAndThread;

/// <summary>A place of the shooter mode: its boxes, where the squad may stand, and where foes come from.</summary>
public sealed class ShooterMapData : DataAsset
{
    /// <summary>How the player sees it, and what his hands do.</summary>
    public enum View { Floor, Shelter, Gunship }

    public sealed class Box
    {
        /// <summary>The drawing, unfolded, and with it the box's size.</summary>
        public string art = "";
        public Vector2 at;

        /// <summary>Degrees.</summary>
        public float turn;
        public float bottom;

        /// <summary>Width, height and depth; as usual for the drawing when none are given.</summary>
        public Vector3 size;
    }

    /// <summary>A thing that only stands there, upright like a figure.</summary>
    public sealed class Decoration
    {
        public string art = "";
        public Vector3 at;
        public float size = 1;
    }

    /// <summary>A drawing that lies flat, 100 of it for one unit; its 0,0 is put to that place.</summary>
    public sealed class Rug
    {
        public string art = "";
        public Vector2 at;
    }

    /// <summary>A painted piece of scenery that hangs upright across the stage.</summary>
    public sealed class Flat
    {
        public string art = "";

        /// <summary>Of the drawing's 0,0.</summary>
        public Vector3 at;
        public float perUnit = 110;
    }

    public View view;

    /// <summary>What may be chosen between the steps of its levels; without it nobody chooses.</summary>
    public BlessingWeightList? blessingConfigs;
    public BlessingChoicePrices choicePrices = new();

    /// <summary>The drawing of one slab, and how many units it is wide.</summary>
    public string floor = "";
    public float slab = 4.8f;

    /// <summary>What lies on the floor: carpets and light.</summary>
    public List<Rug> rugs = [];

    /// <summary>Painted scenery behind everything, far to near.</summary>
    public List<Flat> flats = [];

    /// <summary>Where the floor ends; far away when nothing is said.</summary>
    public float end = 100;

    /// <summary>The corner with the smallest x and z, and the size from there.</summary>
    public Vector2 corner = new(-10, -4);
    public Vector2 size = new(21, 38);

    /// <summary>Of the edge on which the squad stands.</summary>
    public Vector2 Middle => new(corner.X + size.X / 2, 0);
    public List<Box> boxes = [];
    public List<Decoration> decorations = [];

    /// <summary>Positions behind boxes by the name of their place.</summary>
    public Dictionary<string, List<Vector2>> places = [];

    /// <summary>Where foes climb out.</summary>
    public Dictionary<string, Vector2> entrances = [];
}
