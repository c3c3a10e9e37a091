namespace TinAndThread.Gallery;

/// <summary>Every icon of the game's records, family by family, in the sizes in which screens show them.</summary>
public sealed class IconsPage : SheetPage
{
    protected override IEnumerable<Sheet> Sheets
    {
        get
        {
            var records = GameContent.ReadRecords(Content.Current);
            var game = records.All<GameDataManager>().Single();
            return
            [
                Of("items", records.All<ItemData>().Select(item => item.iconRef)),
                Of("skills", records.All<SkillData>().Select(skill => skill.iconRef)),
                Of("blessings", records.All<BlessingData>().Select(blessing => blessing.GetIcon())),
                Of("states", Content.Current.Files("art/states", "*.svg").Select(path => new PictureReference(Path.ChangeExtension(path, null)["art/".Length..]))),
                Of("units", [.. game.classDatas.Select(data => data.icon), .. game.traitDatas.Select(data => data.icon), .. game.rarityDatas.Select(data => data.icon)]),
                Of("missions", Enum.GetValues<MissionObjectiveType>().Where(kind => kind != MissionObjectiveType.NOTHING).Select(kind => new MissionData { stepType = kind }.Icon)),
                Of("players", records.All<ProfilePictureData>().Select(data => data.picture)),
            ];
        }
    }

    static Sheet Of(string family, IEnumerable<PictureReference?> icons) =>
        new(family, icons.OfType<PictureReference>().Select(icon => icon.id).Distinct().Select(Views));

    static SheetEntry Views(string icon) => new(icon[(icon.IndexOf('/') + 1)..],
        new SheetCell(icon, 96, 96) { IsCard = true },
        new SheetCell(icon, 48, 48) { IsPaper = true },
        new SheetCell(icon, 32, 32) { IsCard = true });
}
