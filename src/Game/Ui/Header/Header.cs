namespace TinAndThread;

/// <summary>The bar over the menus. Each menu says which parts it shows; a part is the template "header/NAME".</summary>
public sealed class Header : SingletonCurrentInstance<Header>
{
    public required SceneObject leftSide, rightSide;
    public required Label titleText;

    public void Clear()
    {
        foreach (var side in new[] { leftSide, rightSide })
            foreach (var part in side.Children.ToArray()) part.Destroy();
        titleText.Text = "";
    }

    public void AddComponent(HeaderParam headerParam)
    {
        var side = headerParam.side == HeaderSide.LEFT ? leftSide : rightSide;
        if (World.Current.Assets.GetTemplate($"header/{headerParam.headerEnum}") is { } template) template.Place(side);
        else Log.Warning($"The header has no part called {headerParam.headerEnum}.");
    }

    public void Show() => Object.IsActive = true;
    public void SetTitle(string key) => titleText.Says(key);
    public T? FindActiveHeaderComponent<T>() where T : class => leftSide.GetInChildren<T>() ?? rightSide.GetInChildren<T>();

    public void SetButtonsInteractable(bool isInteractable)
    {
        foreach (var button in Object.All<Button>()) button.IsInteractable = isInteractable;
    }
}
