namespace TinAndThread;

/// <summary>Darkens the screen round the one thing that may be touched; a guide says why.</summary>
public class ForceActionLayerBase : UiBehaviour
{
    /// <summary>Over everything, popups included; what is lifted lies over the layer itself.</summary>
    public const string AboveAll = "AbovePopup";

    const float GuideX = 60, GuideY = 250, GuideHeight = 420, WordsX = 400, WordsY = 330, WordsWidth = 760;

    public RectTransform safeArea = null!;
    protected SceneObject character = null!, textBox = null!, nextMark = null!;
    protected Label text = null!;

    /// <summary>Takes all fingers that reach it.</summary>
    protected Image noMaskFilter = null!;

    public RectTransform GetContainer(bool inSafeArea) => inSafeArea ? safeArea : Rect;
    public void SetCharacterVisible(bool visible) => character.IsActive = visible;
    public void SetTextBoxVisible(bool visible) => textBox.IsActive = visible;
    public void SetNoMaskVisible(bool visible) => noMaskFilter.Object.IsActive = visible;
    public void SetText(string str) => text.Text = str;

    /// <summary>Another guide than the usual one, which may be just another toy, and another paper for his words.</summary>
    public void SetParts(ComponentReference? guide, ComponentReference? words, bool inSafeArea)
    {
        var container = GetContainer(inSafeArea).Object;
        if (Find(guide) is { } own) Replace(ref character, container.Add(own.Build()));
        else if (guide is { id: var toy }) character.Get<FigureView>()!.Look = toy.Split('/')[^1];
        if (Find(words) is not { } paper) return;
        Replace(ref textBox, container.Add(paper.Build()));
        text = textBox.GetInChildren<Label>(alsoInactive: true) ?? text;
    }

    /// <summary>The guide goes to the other side when he would stand before what is to be pressed.</summary>
    public void MakeWayFor(RectTransform target)
    {
        var (from, to) = (Rect.ToLocal(target.ToWorld(default)), Rect.ToLocal(target.ToWorld(target.Size)));
        var area = new SkiaSharp.SKRect(GuideX, Rect.Height - GuideY - GuideHeight, WordsX + WordsWidth, Rect.Height - GuideY);
        if (!area.IntersectsWith(new(from.X, from.Y, to.X, to.Y))) return;
        character.Get<LayoutElement>()?.At(Align.BottomRight, -GuideX, -GuideY);
        textBox.Get<LayoutElement>()?.At(Align.BottomRight, -WordsX, -WordsY);
    }

    static Template? Find(ComponentReference? reference) => reference is { id: var id } ? World.Current.Assets.GetTemplate(id) : null;

    static void Replace(ref SceneObject part, SceneObject own)
    {
        part.Destroy();
        part = own;
    }

    /// <summary>A button as large as the screen, under the guide and his words.</summary>
    public Button MakeClickAnywhereButton()
    {
        var button = Ui.Touchable(static () => { }).Fill();
        noMaskFilter.Object.Add(button.Object);
        nextMark.IsActive = true;
        return button;
    }

    public virtual void SetVisibleForAll(bool visible)
    {
        SetCharacterVisible(visible);
        SetTextBoxVisible(visible);
        SetNoMaskVisible(visible);
    }

    public void Init(ForceActionConfig config)
    {
        SetCharacterVisible(config.charaVisible);
        SetTextBoxVisible(config.textVisible);
        text.Says(config.text);
    }

    /// <summary>The guide stands at the left edge, and his words beside him.</summary>
    protected static T Make<T>(string guide) where T : ForceActionLayerBase, new() => Ui.For<T>(layer =>
    {
        var (figure, words) = (Ui.Figure(guide, 360, GuideHeight).At(Align.BottomLeft, GuideX, -GuideY), Ui.Paragraph("", Style.Paper.Sized(32)));
        layer.nextMark = Ui.Icon("mark-next", 44).At(Align.BottomRight, -26, -24);
        layer.nextMark.IsActive = false;
        var box = Ui.Piece(Kit.Speech, words.In((52, 40, 70, 48)), layer.nextMark).Width(WordsWidth).At(Align.BottomLeft, WordsX, -WordsY);
        (layer.character, layer.textBox, layer.text) = (figure, box, words);
        layer.noMaskFilter = Ui.Veil(0.6f);
        var safe = Ui.Safe(figure, box);
        layer.safeArea = safe.Rect;
        return Ui.Screen(AboveAll, layer.noMaskFilter, safe);
    });
}
