using System.Numerics;

namespace TinAndThread;

/// <summary>Explains the skills behind a button, side by side.</summary>
public sealed class PopupSkillCard : BasePopup
{
    public Template<SkillCard> skillCardPrefab = new(SkillCard.Make);

    /// <summary>Outside of battles there is time to see what comes later.</summary>
    public Template<SkillCard> longSkillCardPrefab = new(BrickSkillCard.Make);

    /// <summary>Above and below a card, with its button.</summary>
    const float Margin = 40;

    SceneObject skillCardNode = null!;
    LayerLayout room = null!;

    [Screen(ScreenType.SKILL_CARD_POPUP)]
    static SceneObject Template() => Ui.For<PopupSkillCard>(popup => popup.room = Ui.Layers(
        popup.skillCardNode = Ui.Make(new Appear(), [], new StackLayout(isColumn: false) { Spacing = 32 }, new CanvasGroup()).At(Align.Centre)).Fill()).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (SkillCardPopupData)navigationData;
        foreach (var data in wishes.skillCardDatas)
        {
            var card = (wishes.sceneType == SceneType.MENU ? longSkillCardPrefab : skillCardPrefab).Place(skillCardNode);
            card.Init(wishes.unitData, wishes.unitConfig, MenuManager.GetInstance()?.RewardDetail, data);
            card.Object.Add(Ui.RoundButton("nav-close", Look.Danger, Close, 76).At(Align.TopRight, 24, -26).Object);
        }
    }

    /// <summary>A skill with a lot to tell is read a little smaller.</summary>
    protected override void OnLateFrame()
    {
        if (((RectTransform)skillCardNode.Transform).Size.Y is > 0 and var height) room.Rect.Scale = new Vector2(MathF.Min(1, (room.Rect.Height - 2 * Margin) / height));
    }
}
