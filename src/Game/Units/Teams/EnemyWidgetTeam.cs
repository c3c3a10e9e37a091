namespace TinAndThread;

/// <summary>Whom the team will meet, wave by wave, and which classes do well against them.</summary>
public sealed class EnemyWidgetTeam : Component
{
    public const float Width = 452, Height = 700;
    const float Inside = 344, LargestFace = 74, Gap = 8;

    StackLayout waves = null!;
    Label advice = null!;
    ClassTraitList classes = null!;
    SceneObject footer = null!;

    public static EnemyWidgetTeam Make() => Ui.For<EnemyWidgetTeam>(widget => Ui.Panel(
        Ui.Column(14,
            Ui.Text("HEADER_FOES", Style.Heading),
            Ui.Scroll(widget.waves = Ui.Column(14).Pad(0, 0, 0, 8)).Tall(),
            widget.footer = Ui.Column(14, Ui.DottedLine(), widget.advice = Ui.Text("", Style.Note), widget.classes = ClassTraitList.Row(56)))).Size(Width, Height)).Object.Get<EnemyWidgetTeam>()!;

    public void Init(EditTeamMenuData data)
    {
        var foes = data.battleData.GetWaves().Select(wave => wave.enemies.OfType<BattleData.Enemy>().Where(foe => foe.unitData is not null).GroupBy(foe => (foe.unitData, foe.ennemyType)).ToArray()).ToArray();
        // The one team of the arena has the panel to itself.
        var isArena = data is EditTeamPVPMenuData;
        var (abreast, largest) = isArena ? (3, Inside) : (Math.Max(1, foes.Max(wave => wave.Length)), LargestFace);
        var size = MathF.Min(largest, (Inside + Gap) / abreast - Gap);
        for (var i = 0; i < foes.Length; i++)
        {
            var number = i + 1;
            var title = Ui.Text("", Style.Note.Sized(24));
            title.Say(() => TextProvider.GetText("WAVE_OF", $"{number}", $"{foes.Length}"));
            waves.Object.Add(Ui.Column(6, [title, .. foes[i].Chunk(abreast).Select(row => Ui.Row(Gap, [.. row.Select(same => Face(same.First(), size, same.Count()).Object)]).Height(size).Object)]).Object);
        }
        var kinds = data.restriction?.GetRestrictionsFilter() ?? (isArena ? null : data.recommended) ?? [];
        // Each foe adds the class that does best against it.
        advice.Key = data.restriction is not null ? "HEADER_RESTRICTED" : kinds.Count == 1 ? "HEADER_RECOMMENDED_ALL" : "HEADER_RECOMMENDED";
        classes.Set(kinds);
        footer.IsActive = kinds.Count > 0;
    }

    /// <summary>A tap on it explains the foe's class. Several of one kind share a face.</summary>
    public static Image Face(BattleData.Enemy foe, float size, int count = 1)
    {
        var unit = foe.unitData!;
        var face = LoadedImage.Icon(size, size).Fill();
        var element = UiClassTraitItem.Make(size * 0.46f).At(Align.BottomRight, 6, 6);
        element.icon.Reach = size * 0.5f;
        var health = WoundBar.Of(foe.startingHpPercentage, size)?.At(Align.Bottom, 0, 26);
        var number = count > 1 ? Ui.Text($"×{count}", Style.Picture.Sized(24)).At(Align.TopRight, 4, -8) : null;
        var tile = Ui.Piece(Kit.Tile(foe.ennemyType == EnemyTypeEnum.BOSS ? "legendary" : "foe"), Ui.Layers(face).Clipped(10).Fill(size * 0.11f), health, element, number).Size(size, size);
        face.LoadIcon(unit.MenuIcon, null, unit.menuIconOffset, unit.menuIconScale);
        if (GameDataManager.Current?.classDatas.Find(data => (data.unitClass & unit.classMask) != 0) is { } found) element.Set(found, 1);
        else element.Object.IsActive = false;
        return tile;
    }
}
