namespace TinAndThread;

/// <summary>What great chests bring along for the room in which they open.</summary>
static class OpeningDecorations
{
    [Template("openings/puppet-stage")]
    static Room Stage() => Room.Of("world/puppet-stage");

    [Template("openings/puppet-curtain")]
    static Room Curtain()
    {
        Image left = Half().At(Align.TopLeft), right = Half().At(Align.TopRight);
        right.IsMirrored = true;
        return Room.Floor(left, right);

        static Image Half() => Ui.Picture("world/puppet-curtain", 960, 1080);
    }

    /// <summary>Puts the decoration where the usual one is; without any that stays.</summary>
    public static void Replace(ref SceneObject? usual, ComponentReference? asset)
    {
        if (usual is null || asset is null || World.Current.Assets.GetTemplate(asset.id) is not { } template) return;
        template.Place(usual.Parent!).Index = usual.Index;
        usual.DestroyNow();
        usual = null;
    }
}
