namespace TinAndThread;

/// <summary>The face of a unit on the colour of its class.</summary>
public sealed class HudUnitDisplay : Component
{
    public Image[] changeColorForClass = [];
    public LoadedImage? background, unitPortrait;

    public void Init(Unit unit)
    {
        if (unit.GetUnitConfig()?.GetUnitData() is not { } data) return;
        var colour = GameDataManager.Current?.GetClassColor(FirstClass(data.classMask)) ?? Palette.Felt;
        foreach (var image in changeColorForClass) image.Colour = colour;
        if (data.Background is not null) background?.LoadIcon(data.Background);
        unitPortrait?.LoadIconWithoutUnloadLast(unit.IsWorried && data.BattleIcon is { } face ? new($"{face.id}/{Unit.Worried}") : data.BattleIcon, null, data.BattleIconOffset, data.BattleIconScale);
    }

    /// <summary>Of several classes the first gives the colour.</summary>
    static ClassEnum FirstClass(ClassEnum mask) => Enum.GetValues<ClassEnum>().FirstOrDefault(unitClass => (mask & unitClass) != 0);
}
