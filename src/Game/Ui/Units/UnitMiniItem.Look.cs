namespace TinAndThread;

public partial class UnitMiniItem
{
    /// <summary>A square with the face; a ring and a tick when it is chosen, grey when it is out of the fight.</summary>
    public static UnitMiniItem Tile(float size = 84, bool showsHealth = false)
    {
        var icon = LoadedImage.Icon(size, size).Fill();
        Image ring = Ui.Piece(Kit.FocusRing).Fill(-2), bar = Ui.Piece(Kit.ThinBar("green")).Fill();
        SceneObject tick = Ui.Icon("mark-check", size * 0.42f).At(Align.TopRight, 8, -8), padlock = Ui.Icon("sign-lock", size * 0.5f).At(Align.Centre),
            boost = Ui.Icon("skill-attack-up", size * 0.4f).At(Align.TopLeft, -8, -8), hired = Ui.Icon("mark-person", size * 0.36f).At(Align.BottomLeft, -6, 4);
        var health = Ui.Piece(Kit.ThinTrack, bar).Height(14).Along(Align.Bottom, (4, 0, 4, -4));
        boost.IsActive = hired.IsActive = false;
        var frame = Ui.Piece(Kit.Tile("common"), Ui.Layers(icon).Clipped(10).Fill(9.5f), ring, showsHealth ? health : null, padlock, tick, boost, hired);
        UnitMiniItem item = null!;
        var tile = Ui.Touchable(() => item.OnClick(), frame).Size(size, size);
        item = tile.With(new UnitMiniItem
        {
            frame = frame, frameRarity = [.. Enum.GetNames<Rarity>().Select(name => Kit.Tile(name.ToLowerInvariant()))], icon = icon, multiState = tile.With(new MultiStateUI()),
            opacity = frame.With(new OpacityFadeIn { type = OpacityFadeIn.OpacityType.Canvas, fadeTime = 0.2f }),
        });
        frame.Group();
        item.updater = showsHealth ? new HPUpdater(item) { lifebar = bar, mercenaryIcon = hired, boostIcon = boost } : new BoostUpdater(item) { boostIcon = boost };
        item.states = [Look(), Look(isLocked: true), Look(isGrey: true), Look(isChosen: true), Look(isHidden: true)];
        return item;

        Action Look(bool isLocked = false, bool isGrey = false, bool isChosen = false, bool isHidden = false) => () =>
        {
            padlock.IsActive = isLocked;
            tick.IsActive = ring.Object.IsActive = isChosen;
            icon.icon!.OwnMaterial.Grey = isGrey || isLocked ? 1 : 0;
            frame.OwnMaterial.Opacity = isHidden ? 0.4f : 1;
        };
    }
}
