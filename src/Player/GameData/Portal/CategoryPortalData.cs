/*
 * Groups portal games under a category name; SetGameLinked keeps the caller's list itself, not a
 * copy.
 */
namespace TinAndThread;

public sealed class CategoryPortalData : DataAsset
{
    public string categoryName = "";
    public List<GamePortalData> gameLinked = [];

    public string CategoryName => categoryName;
    public List<GamePortalData> GameLinked => gameLinked;
    public void SetGameLinked(List<GamePortalData> games) => gameLinked = games;
}
