namespace TinAndThread;

/// <summary>The visuals of skills by the names of their clips ("effects/rocket").</summary>
public static class SkillVisuals
{
    public static void Provide(World world)
    {
        foreach (var clip in SkillClip.Names.Where(clip => MotionLibrary.Find(clip) is null))
            world.Assets.Add(new Template(RecordVisuals.SkillFolder + clip, () => new SceneObject(clip, new SkillFxClip(clip))));
    }

    /// <summary>That of its element.</summary>
    public static string? ColourOf(UnitData? unit) => unit is { classMask: not 0 } ? EffectArt.ColourNames.FirstOrDefault(name =>
        Enum.TryParse<ClassEnum>(name, ignoreCase: true, out var element) && (unit.classMask & element) != 0) : null;

    /// <summary>What the skills of a unit will show.</summary>
    /// <param name="sizes">Pixels for one unit of a figure, near and far.</param>
    public static IEnumerable<PictureToCome> PicturesOf(AbstractUnitConfig unit, params float[] sizes)
    {
        if (unit.GetUnitData() is not { prefabAssetReference.id: { } id } data || !FigureLibrary.Current.Has(id)) return [];
        var figure = FigureLibrary.Current.GetLook(id);
        var own = UnitLooks.ScaleOf(-figure.Box.Top * figure.Size);
        return from skill in unit.SkillsToSee
               where skill is { visual.Length: > 0 }
               let look = SkillLook.Parse(skill.visual)
               let clip = SkillClip.Get(look.Clip)
               from size in sizes
               from picture in clip.PicturesFor(figure, look.Colour ?? (clip.KeepsColour ? null : ColourOf(data)), look.Thing, size * own)
               select picture;
    }
}
