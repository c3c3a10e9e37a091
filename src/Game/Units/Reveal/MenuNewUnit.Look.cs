/*
 * Builds the screen on which a new toy is welcomed and animates the label of its rarity. Template
 * stacks the layers from back to front: room, the toy's own background, a veil, confetti, and then
 * the toy with its skills and the button.
 */
using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuNewUnit
{
    const float PopTime = 0.4f;

    [Screen(ScreenType.NEW_UNIT)]
    static SceneObject Template() => Ui.For<MenuNewUnit>(menu =>
    {
        var room = Ui.Picture("world/cabinet", 1920, 1080).Fill();
        room.Fit = ImageFit.Cover;
        menu.unitTemple = UnitTemple.Make(490);
        // Above the name; over the toy's head it would be in the way of his jump for joy.
        menu.unitTemple.Object.Add(Ui.Layers((menu.rarityText = Ui.Text("", Style.Reward.Sized(64))).At(Align.Centre)).Height(72).Object, at: 2);
        menu.unitModifier = menu.unitTemple.With(new TempleUnitVisualModifier { temple = menu.unitTemple });
        return Ui.Layers(
            room, menu.background = LoadedImage.Cover(),
            Ui.Colour(Palette.Veil.WithAlpha(110)).Fill(),
            Ui.Make(new Confetti(), []).Fill(),
            Ui.Safe(
                menu.unitTemple.At(Align.Centre),
                menu.skillsContainer = Ui.Row(24).At(Align.BottomLeft, 48, -48),
                (menu.great = Ui.Button("GREAT", Look.Go, menu.OnReturnButton, height: 110)).Width(340).At(Align.BottomRight, -48, -48))).Fill();
    }).Object;

    /// <summary>
    /// Reads unitData, so InitUnitUi must have run; that also hides the label again for the next
    /// toy.
    /// </summary>
    void ShowRarity()
    {
        var rarity = GameDataManager.Current!.GetRarity(unitData.rarity);
        rarityText.Key = rarity.NameKey;
        rarityText.Colour = rarity.color;
        rarityText.Object.IsActive = true;
        // Shrinks the label from 2.2 times its size to normal; BackOut dips slightly below 1
        // before it settles.
        Tween.Value(2.2f, 1, PopTime, scale => rarityText.Rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Of(rarityText.Object);
    }
}
