namespace TinAndThread;

/// <summary>The face of a unit on the colour of its class, or on a picture of its own.</summary>
public sealed class HudUnitDisplay : Component
{
    public Image[] changeColorForClass = [];
    public LoadedImage? background, unitPortrait;

    /// <param name="arrived">Comes with the new face; until then the one before is seen.</param>
    public void Init(Unit unit, Action? arrived = null)
    {
        if (unit.GetUnitConfig()?.GetUnitData() is not { } data) return;
        unitPortrait?.LoadIconWithoutUnloadLast(unit.IsWorried && data.BattleIcon is { } face ? new($"{face.id}/{Unit.Worried}") : data.BattleIcon, _ =>
        {
            var colour = GameDataManager.Current?.GetClassColor(FirstClass(data.classMask)) ?? Palette.Felt;
            foreach (var image in changeColorForClass) image.Colour = colour;
            background?.LoadIcon(data.Background);
            arrived?.Invoke();
        }, data.BattleIconOffset, data.BattleIconScale);
    }

    /// <summary>Of several classes the first gives the colour.</summary>
    static ClassEnum FirstClass(ClassEnum mask) => Enum.GetValues<ClassEnum>().FirstOrDefault(unitClass => (mask & unitClass) != 0);
}
