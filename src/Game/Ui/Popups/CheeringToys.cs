namespace TinAndThread;

/// <summary>Two toys at the lower corners of a popup, glad about what it brings.</summary>
public sealed class CheeringToys(params Figure[] toys) : UiBehaviour
{
    const float Every = 2.4f;

    protected override void OnEnabled()
    {
        for (var i = 0; i < toys.Length; i++)
        {
            var toy = toys[i];
            Repeat(0.4f + 0.5f * i, Every, () => toy.Play("cheer"));
        }
    }
}

static class CheeringToysPlacing
{
    const float Size = 270, Aside = 178, Below = 46;

    public static Appear Between(this Appear popup, string left, string right)
    {
        FigureView first = Ui.Figure(left, Size, Size), second = Ui.Figure(right, Size, Size);
        second.Figure.FacesLeft = true;
        popup.Object.Add(Ui.Layers(first.At(Align.BottomLeft, -Aside, Below), second.At(Align.BottomRight, Aside, Below)).Fill().With(new CheeringToys(first.Figure, second.Figure)));
        return popup;
    }
}
