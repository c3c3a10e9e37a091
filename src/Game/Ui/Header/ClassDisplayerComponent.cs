namespace TinAndThread;

/// <summary>Which classes a battle demands or favours.</summary>
public sealed class ClassDisplayerComponent : HeaderComponent
{
    public enum Type { RESTRICTED, RECOMMENDED }

    public required Label text;

    /// <summary>By <see cref="Type"/>.</summary>
    public string[] loca = ["HEADER_RESTRICTED", "HEADER_RECOMMENDED"];
    public required ClassTraitList list;

    [Template("header/CLASS_DISPLAYER")]
    static ClassDisplayerComponent Template()
    {
        var text = Ui.Text("", Style.Note);
        var list = ClassTraitList.Row(56);
        return Ui.Row(12, text, list).With(new ClassDisplayerComponent { text = text, list = list });
    }

    public void SetComponent(Type type, List<FilterData> filters)
    {
        text.Says(loca[(int)type]);
        list.Set(filters);
    }
}
