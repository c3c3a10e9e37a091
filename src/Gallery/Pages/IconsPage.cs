/*
 * Collects the pictures that the game's records and state files refer to, cuts them into sheets
 * and shows each sheet as a chequered grid. Sheets does the collecting and Show replaces the whole
 * scene with one sheet. Open leaves the turning of sheets to the Walk component and its timer,
 * while Play removes Walk and goes through the sheets itself, with a picture of each.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Every icon of the game's records, family by family, in three sizes on felt and on paper.</summary>
public sealed class IconsPage : GalleryPage
{
    /// <summary>
    /// Eight columns of 240 and eight rows of 135 fill 1920 by 1080 exactly, so these numbers and
    /// the cell size in Show belong together.
    /// </summary>
    const int Columns = 8, PerSheet = 8 * Columns;

    static readonly float[] sizes = [96, 48, 32];

    static IEnumerable<(string Family, string[] Pictures)> Sheets
    {
        get
        {
            // Runs again whenever Sheets is read, so callers should read it once and keep the
            // result.
            var records = GameContent.ReadRecords(Content.Current);
            var game = records.All<GameDataManager>().Single();
            (string, IEnumerable<PictureReference?>)[] families =
            [
                ("Items", records.All<ItemData>().Select(item => item.iconRef)),
                ("Skills", records.All<SkillData>().Select(skill => skill.iconRef)),
                ("Blessings", records.All<BlessingData>().Select(blessing => blessing.GetIcon())),
                ("States", Content.Current.Files("art/states", "*.svg").Select(path => new PictureReference(Path.ChangeExtension(path, null)[4..]))),
                ("Units", [.. game.classDatas.Select(data => data.icon), .. game.traitDatas.Select(data => data.icon), .. game.rarityDatas.Select(data => data.icon)]),
                ("Missions", Enum.GetValues<MissionObjectiveType>().Where(kind => kind != MissionObjectiveType.NOTHING).Select(kind => new MissionData { stepType = kind }.Icon)),
                ("Players", records.All<ProfilePictureData>().Select(data => data.picture)),
            ];
            // Missing pictures drop out, and repeated ids within a family count once. 130
            // different items become Items-1 and Items-2 with 64 pictures each and Items-3 with 2;
            // a family without pictures gives no sheet.
            return
                from family in families
                from sheet in family.Item2.OfType<PictureReference>().Select(picture => picture.id).Distinct().Chunk(PerSheet).Index()
                select ($"{family.Item1}-{sheet.Index + 1}", sheet.Item);
        }
    }

    public override void Open() => World.Current.Scenes.Place(new SceneObject("Walk", new Walk()));

    public override void Play(GalleryVisit visit)
    {
        // Its timer would otherwise put another sheet in place of the one being pictured.
        visit.Host.World.Scenes.Find("Walk")?.DestroyNow();
        visit.Host.World.Screen.Resize(1920, 1080);
        foreach (var (family, pictures) in Sheets)
        {
            Show(pictures);
            visit.Settle();
            visit.Picture(family);
        }
    }

    static void Show(string[] pictures)
    {
        World.Current.Scenes.OpenEmpty();
        var grid = Ui.Grid(Columns, new(240, 135), 0);
        foreach (var (i, picture) in pictures.Index())
        {
            // Adding the row to the index shifts the pattern by one in each row: cell 0 is dark,
            // and cell 8 right below it gives 1 + 8 = 9, which is light.
            var isDark = (i / Columns + i) % 2 == 0;
            var row = Ui.Row(6);
            foreach (var size in sizes) row.Object.Add(Ui.Picture(picture, size, size));
            // Cuts off the first folder. Without a slash IndexOf gives -1, and the name stays
            // whole.
            var name = Ui.Text(picture[(picture.IndexOf('/') + 1)..], isDark ? Style.Label.Sized(15) : Style.Paper.Sized(15));
            grid.Object.Add(Ui.Layers(Ui.Colour(isDark ? Palette.Felt : Palette.Paper).Fill(), Ui.Column(2, row, name).Pad(12, 6, 6, 4)));
        }
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Colour(new SKColor(0xff6e67a5)).Fill(), grid.Fill()));
    }

    /// <summary>Goes on to the next sheet every few seconds.</summary>
    sealed class Walk : Component
    {
        int next;

        /// <summary>
        /// Show empties the scenes on each turn, and this object with its timer has to outlive
        /// that.
        /// </summary>
        protected override void OnCreated() => World.Current.Scenes.Keep(Object);
        protected override void OnStarted()
        {
            var sheets = Sheets.ToArray();
            // The remainder leads back to the first sheet after the last; there must be at least
            // one sheet.
            Repeat(0, 4, () => Show(sheets[next++ % sheets.Length].Pictures));
        }
    }
}
