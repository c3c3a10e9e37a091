using System.Numerics;

namespace TinAndThread;

/// <summary>The icon of a unit's class or trait, which explains itself.</summary>
public abstract class ClassTraitItem : Component, IToolTipHandler
{
    const float OwnScale = -1;

    public Label? text;

    /// <summary>Bright names can't be read there: they keep the colour of ink.</summary>
    public bool isOnPaper;
    string nameKey = "", descKey = "";

    public PictureReference? Icon => null;
    public abstract Picture? IconSprite { get; }
    public string NameKey => nameKey;
    public string DescKey => descKey;
    public virtual Camera? RefCamera => null;
    public abstract Transform? IconTransform { get; }
    public abstract bool ToolTipCondition { get; }
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public bool HasOutline => false;
    public Rarity Rarity => Rarity.COMMON;

    /// <param name="scale">-1 takes the filter's own.</param>
    public virtual void Set(FilterData filter, float scale)
    {
        (nameKey, descKey) = (filter.NameKey, filter.DescKey);
        if (text is not null)
        {
            text.Says(nameKey);
            if (!isOnPaper) text.Colour = filter.color;
        }
        Transform.Scale = new Vector2(scale == OwnScale ? filter.scaleIcon : scale);
    }

    protected static Picture? Find(FilterData filter) => filter.icon is { } icon ? Pictures.Find(icon.id) : null;
}

public sealed class UiClassTraitItem : ClassTraitItem
{
    public required Image icon;

    public static UiClassTraitItem Make(float size)
    {
        var icon = Ui.Make(new Image { TakesFingers = true }, []).Size(size, size);
        icon.Object.Add(new ClickToolTipOpener());
        return icon.With(new UiClassTraitItem { icon = icon });
    }

    public static UiClassTraitItem Named(float size, bool isOnPaper = false)
    {
        Image icon = Ui.Make(new Image { TakesFingers = true }, []).Size(size, size);
        var name = Ui.Text("", (isOnPaper ? Style.Paper : Style.Note).Sized(27));
        var row = Ui.Row(10, icon, name);
        row.Object.Add(new ClickToolTipOpener());
        return row.With(new UiClassTraitItem { icon = icon, text = name, isOnPaper = isOnPaper });
    }

    public override Picture? IconSprite => icon.Picture;
    public override Transform IconTransform => icon.Transform;
    public override bool ToolTipCondition => icon.TakesFingers;

    /// <summary>The name explains itself as well; on a button it belongs to the button.</summary>
    protected override void OnCreated() => text?.TakesFingers = Object.GetInParents<Button>() is null;

    public override void Set(FilterData filter, float scale)
    {
        base.Set(filter, scale);
        icon.Picture = Find(filter);
        icon.Object.IsActive = icon.Picture is not null;
    }
}

/// <summary>In the scene, as on maps.</summary>
public sealed class RendererClassTraitItem : ClassTraitItem
{
    public required Sprite icon;

    public override Picture? IconSprite => icon.Picture;
    public override Transform IconTransform => icon.Transform;
    public override Camera? RefCamera => Camera.Main;
    public override bool ToolTipCondition => true;

    public override void Set(FilterData filter, float scale)
    {
        base.Set(filter, scale);
        icon.Picture = Find(filter);
        icon.Object.IsActive = icon.Picture is not null;
    }
}
