using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The row of points that says which page is shown.</summary>
public sealed class CarouselPoints : Component
{
    public required SceneObject container;
    public required Template<CarouselButton> pointPrefab;

    /// <summary>Keeps the shape of the row's area.</summary>
    public required KeepRatio ratio;

    /// <summary>Between points, as a fraction of the area's width.</summary>
    public float space = 0.02f;
    readonly List<CarouselButton> pointList = [];
    int currentId, count;

    public void Reset(int countValue, Action<int> onSelected)
    {
        if (countValue == count) return;
        count = countValue;
        while (pointList.Count > count)
        {
            pointList[^1].Object.DestroyNow();
            pointList.RemoveAt(pointList.Count - 1);
        }
        if (count == 0) return;
        var (step, min, max) = ComputePlacement(count);
        for (var i = 0; i < count; i++, min.X += step, max.X += step)
        {
            if (i < pointList.Count) pointList[i].SetSelected(i == currentId);
            else
            {
                pointList.Add(pointPrefab.Place(container));
                pointList[i].Init(i, i == currentId, onSelected);
            }
            pointList[i].Place(min, max);
        }
    }

    public void SetSelected(int id)
    {
        if (id < 0 || id >= pointList.Count) return;
        if (currentId >= 0 && currentId < pointList.Count) pointList[currentId].SetSelected(false);
        pointList[id].SetSelected(true);
        currentId = id;
    }

    /// <summary>The distance of the points, and the anchors of the first.</summary>
    public (float Step, Vector2 AnchorMin, Vector2 AnchorMax) ComputePlacement(int pointCount)
    {
        var gaps = space * (pointCount - 1);
        var width = MathF.Min((1 - gaps) / pointCount, 1 / ratio.Ratio);
        var start = new Vector2(0.5f - (gaps + width * pointCount) / 2, 0.5f - ratio.Ratio * width / 2);
        return (space + width, start, new Vector2(start.X + width, 1 - start.Y));
    }
}

/// <summary>Leads to its page.</summary>
public sealed class CarouselButton : Button
{
    public SKColor selectedColor = SKColors.White, unselectedColor = new(128, 128, 128);
    int id = -1;
    bool selected;
    Action<int>? onSelected;

    public static CarouselButton Point() => Ui.Make(new CarouselButton(), [], new Image { Radius = 40, TakesFingers = true, Reach = 16 });

    public void Init(int idValue, bool selectedValue, Action<int> callback)
    {
        (id, onSelected) = (idValue, callback);
        SetSelected(selectedValue);
        Clicked += ViewSelect;
    }

    public void SetSelected(bool value)
    {
        selected = value;
        if (Get<Image>() is { } image) image.Colour = value ? selectedColor : unselectedColor;
    }

    public void ViewSelect()
    {
        if (!selected) onSelected?.Invoke(id);
    }

    public void Place(Vector2 anchorMin, Vector2 anchorMax) => RectTransformExtension.Place(Rect, anchorMin, anchorMax);
}
