/*
 * Lays out the screen on which chests open one by one, and dresses each step of a reveal. Template
 * runs once and stores the parts that the other methods change. For each toy the Reveal routine
 * calls HideToy to empty the room, PlaceChest to set a chest on the stage, Flash to cover the
 * change, then ShowToy and, a moment later, ShowGauge. Chest and toy share one standing point,
 * StageX and StageY, so the toy appears just where its chest stood.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class MenuGacha
{
    /// <summary>Where the music box of the shelf carries a toy, in the measure of the room.</summary>
    const float StageX = 960, StageY = 696, ToyHeight = 460;

    SceneObject stage = null!, toy = null!, confetti = null!;
    SceneObject? bgDefault, fgDefault;
    Gradient light = null!;
    LightRays rays = null!;
    Image flash = null!;
    Label rarityText = null!, unitName = null!, unitSentence = null!, gain = null!;
    ShardProgressBar shardProgressBar = null!;
    UnitViewerImage unitViewer = null!;

    [Screen(ScreenType.ITEM_OPENING)]
    static SceneObject Template() => Ui.For<MenuGacha>(menu =>
    {
        menu.musicConfig = MusicEnum.GACHA;
        menu.shardProgressBar = ShardProgressBar.Make(560);
        var words = Ui.Column(8,
            menu.unitName = Ui.Text("", Style.Reward.Sized(58)).Aligned(Align.Centre),
            menu.unitSentence = Ui.Text("", Style.Note.Sized(28)).Aligned(Align.Centre).Shrinks(),
            menu.gain = Ui.Text("", Style.Title.Sized(36)).Aligned(Align.Centre),
            Ui.Row(0, menu.shardProgressBar).Aligned(Align.Centre).Height(76)).Width(1200).At(Align.Bottom, 0, -28);
        menu.unitViewer = UnitViewerImage.Make(900, ToyHeight);
        // The top left corner lies at 510, 236 and the layer is 900 by 460, which puts its bottom
        // centre at 960, 696, the point on which the chest stands.
        var toy = Ui.Layers(
            (menu.light = Ui.Glow(Palette.Gold)).Size(1000, 900).At(Align.Centre),
            (menu.rays = Ui.Make(new LightRays { Strength = 0.5f }, [])).Size(1500, 1500).At(Align.Centre),
            menu.unitViewer.At(Align.Bottom)).Size(900, ToyHeight).At(Align.TopLeft, StageX - 450, StageY - ToyHeight);
        menu.toy = toy.Object;
        menu.flash = Ui.Colour(Palette.Cream.WithAlpha(0)).Fill();
        // A tap anywhere only raises a flag, which cuts short the time for looking at a toy.
        // Reveal lowers it right before that wait, so earlier taps have no effect.
        return Ui.Touchable(() => menu.isHurried = true,
            menu.bgDefault = Room.Of("world/home-shelf", Ui.Colour(Palette.Veil.WithAlpha(150)).Fill()),
            Room.Floor(toy, menu.stage = Ui.Layers().Fill().Object),
            menu.fgDefault = Ui.Layers().Fill().Object,
            menu.confetti = Ui.Make(new Confetti(), []).Fill().Object,
            Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(235)).Height(420).Along(Align.Bottom),
            Ui.Safe(words, (menu.rarityText = Ui.Text("", Style.Reward.Sized(84))).At(Align.Top, 0, 36)),
            menu.flash).Fill();
    }).Object;

    GachaChest PlaceChest(GachaSkin skin)
    {
        // A skin without a chest of its own gets the common one. With the pivot at the bottom
        // centre, the position is the spot the chest stands on, and it rattles about its foot.
        var chest = GachaChest.Place(skin.gachaChest?.id ?? "chests/common", stage).At(Align.TopLeft);
        (chest.Rect.Pivot, chest.Rect.Position) = (new Vector2(0.5f, 1), new Vector2(StageX, StageY));
        return chest;
    }

    void HideToy()
    {
        // Loops over a copy, as destroying changes the list of children. This also removes the
        // chest that is left standing when a new toy's page interrupts a reveal.
        foreach (var chest in stage.Children.ToArray()) chest.Destroy();
        toy.IsActive = confetti.IsActive = shardProgressBar.Object.IsActive = false;
        rarityText.Text = unitName.Text = unitSentence.Text = gain.Text = "";
    }

    static SKColor LightOf(PlayableUnitData unit) => GameDataManager.Current!.GetRarity(unit.rarity).color;

    /// <summary>
    /// Isn't waited for: the toy is put in place while the colour still fades from full to nothing.
    /// </summary>
    void Flash(SKColor colour) => Tween.Value(255, 0, FlashTime, alpha => flash.Colour = colour.WithAlpha((byte)alpha)).Ease(Easing.QuadOut).Of(Object);

    void ShowToy(PlayableUnitData unit, long pieces)
    {
        var rarity = GameDataManager.Current!.GetRarity(unit.rarity);
        (rarityText.Key, rarityText.Colour, unitName.Key) = (rarity.NameKey, rarity.color, unit.nameLoca);
        unitSentence.Says(unit.descriptionLoca);
        gain.Says("SHOP_PIECES", $"{pieces}");
        light.From = rarity.color.WithAlpha(190);
        rays.Colour = rarity.color;
        toy.IsActive = true;
        confetti.IsActive = unit.rarity >= Rarity.EPIC;
        unitViewer.Init(unit, null, unit.unitDetailScaleModifier, trigger: "Victory");
        // Grey when the player's unit manager has no config for this unit, as can be when only
        // pieces of it came out.
        unitViewer.ForceGreyout(UserInfo.Get()!.GetUnitManager().GetUnitConfig(unit) is null);
        // The toy grows from 0.4 while the rarity shrinks from 2.2, both to their true size.
        // Neither tween holds up the caller.
        Tween.Value(0.4f, 1, 0.5f, scale => unitViewer.Rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Of(Object);
        Tween.Value(2.2f, 1, 0.4f, scale => rarityText.Rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Of(Object);
    }

    /// <summary>
    /// HideToy switches the bar off for each toy, so it has to be switched on again here before it
    /// is filled.
    /// </summary>
    void ShowGauge(PlayableUnitData unit, long pieces)
    {
        shardProgressBar.Object.IsActive = true;
        shardProgressBar.Init();
        shardProgressBar.UpdateDisplay(unit, animate: true, pieces);
    }
}
