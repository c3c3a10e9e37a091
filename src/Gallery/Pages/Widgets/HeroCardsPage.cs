using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Cards of toys in every state, and small icons.</summary>
public sealed class HeroCardsPage : GalleryPage
{
    UnitItemList cards = null!;

    public ScrollView List => cards.scroll;

    public override void Open()
    {
        Player.Begin();
        Backdrop.Place(0.6f);
        var content = Ui.Make(new GridLayout { CellSize = new(UnitItem.CardWidth, UnitItem.CardHeight), Spacing = new(26, 30) }, []).Pad(30, 40, 30, 40);
        var list = Ui.Scroll(content);
        StackLayout icons = Ui.Row(18), marked = Ui.Row(18);
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Safe(Ui.Column(16, list.Tall(), icons, marked).Pad(32, 0, 32, 24))));
        cards = new UnitItemList { scroll = list, prefab = new(() => UnitItem.Card()) };
        Fill(14);
        foreach (var state in Enum.GetValues<UnitMiniItem.State>()) Icon(icons, 96, showsHealth: false).ChangeState(state);
        foreach (var health in new[] { 100f, 40, 0 })
        {
            var icon = new Template<UnitMiniItem>(() => UnitMiniItem.Tile(96, showsHealth: true)).Place(marked);
            var data = Toys.Data(icons.Object.Children.Count);
            var unit = Toys.Owned(1, data)!;
            (unit.startingHpPercentage, unit.Boosted) = (health, health == 40);
            icon.Init(unit, health == 100, null);
        }
    }

    public override void Play(GalleryVisit visit)
    {
        visit.InBothLanguages();
        foreach (var count in new[] { 1, 6, 300 })
        {
            Fill(count);
            visit.Settle();
            visit.Picture($"{count}");
        }
        cards.scroll.Position = new Vector2(0, 9000);
        visit.Settle();
    }

    public void Fill(int count)
    {
        cards.Clear();
        for (var i = 0; i < count; i++)
        {
            var data = Toys.Data(i);
            cards.Create().Init(Toys.Owned(i, data), data, null);
        }
    }

    static UnitMiniItem Icon(SceneObject row, float size, bool showsHealth)
    {
        var icon = new Template<UnitMiniItem>(() => UnitMiniItem.Tile(size, showsHealth)).Place(row);
        icon.Init(Toys.Data(row.Children.Count), null);
        return icon;
    }
}
