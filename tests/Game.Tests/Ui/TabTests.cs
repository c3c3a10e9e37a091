namespace TinAndThread.Tests;

public class TabTests
{
    sealed class Page : ITabPanel
    {
        public float ScrollValue { get; set; }
        public bool IsOpen { get; private set; }
        public void Open(float scrollValue) => (ScrollValue, IsOpen) = (scrollValue, true);
        public void Close() => IsOpen = false;
    }

    sealed class Menu : TabPanelMenu<Tab, Page>
    {
        public Page First = new(), Second = new();

        public Menu(SceneObject container)
        {
            (bar.tabPrefab, bar.tabContainter) = (new(Tab.Bookmark), container);
            // The loop variable is new on each turn, so each tab's callback keeps its own page.
            foreach (var page in new[] { First, Second }) CreateTab(() => OpenPanel("", page), ClosePanel, "OK");
        }

        public IReadOnlyList<Tab> All => tabs;
    }

    [Fact]
    public void EachTabFindsItsPageWhereItWasLeft()
    {
        var world = new World();
        var container = new SceneObject("tabs", new RectTransform());
        world.Scenes.Place(container);
        var menu = new Menu(container);
        menu.OnSelect(menu.All[0]);
        Assert.Equal((true, 1f), (menu.First.IsOpen, menu.First.ScrollValue));
        menu.First.ScrollValue = 0.3f;
        menu.All[1].button.Click();
        Assert.Equal((false, true, 1f), (menu.First.IsOpen, menu.Second.IsOpen, menu.Second.ScrollValue));
        // Changing a closed page must not count: the 0.3 saved on leaving is put back over this 0.
        menu.First.ScrollValue = 0;
        menu.OnSelect(menu.All[0]);
        Assert.Equal(0.3f, menu.First.ScrollValue);
        menu.First.ScrollValue = 0.7f;
        // Selecting the tab that is already open must keep 0.7 and not restore an older value.
        menu.OnSelect(menu.All[0]);
        Assert.Equal(0.7f, menu.First.ScrollValue);
    }
}
