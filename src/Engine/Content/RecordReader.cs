/*
 * Loads JSON records in two passes and gathers faults rather than stopping at the first. Declare
 * creates each record with its name and number; after CheckNumbers, Fill reads the fields, and the
 * serializer comes back to Find for names. The path in "file" goes in front of each message, so it
 * has to be set before a step that may report. If a file can't be read as a whole, the second pass
 * is left out.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Reads records from JSON files. Each file holds records by their names; a record names others where it refers to them,
/// or writes them in place. All records exist before the first field is read, so that their order doesn't matter.
/// </summary>
public sealed class RecordReader
{
    /// <summary>
    /// Json is what Inherit has made of it, so a record like this one also gets what this one took
    /// over.
    /// </summary>
    sealed record Entry(string File, JObject Json, DataAsset Record, RecordKinds.Folder Folder);

    readonly Content content;
    readonly RecordKinds kinds;
    readonly JsonSerializer serializer;
    readonly List<Entry> entries = [];
    readonly Dictionary<string, List<Entry>> byName = [];
    /// <summary>
    /// Goes by identity, so records that count as equal keep places of their own, and filling their
    /// fields can't lose them.
    /// </summary>
    readonly Dictionary<DataAsset, string> places = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// What is in "unreadable" stands in "faults" as well.
    /// </summary>
    readonly List<string> faults = [], unreadable = [];
    string file = "";

    RecordReader(Content content, RecordKinds kinds)
    {
        (this.content, this.kinds) = (content, kinds);
        // A misspelt field is a fault, and a list in the file replaces the default one instead of
        // adding to it. The first converter that fits wins, so those of the game go before the
        // built-in ones.
        serializer = JsonSerializer.Create(new JsonSerializerSettings
        {
            ContractResolver = RecordContract.Shared,
            MissingMemberHandling = MissingMemberHandling.Error,
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            Converters = [.. kinds.Converters, .. ValueConverters.All, new TextAssetConverter(content), new RecordConverter(kinds, Find, (record, field) => places.Add(record, $"{file}: {field}"))],
        });
        // Marking the error as handled lets the serializer go on, so one run can report several
        // faulty fields.
        serializer.Error += (_, fault) =>
        {
            var at = fault.ErrorContext.Path;
            Report(at, fault.ErrorContext.Error);
            fault.ErrorContext.Handled = true;
        };
    }

    /// <param name="only">The kinds to read, by their folders; all when none is named.</param>
    public static RecordSet Read(Content content, RecordKinds kinds, string folder, params string[] only)
    {
        var records = ReadFiles(content, kinds, folder, only);
        records.Complete();
        return records;
    }

    /// <summary>Any thread may do this. The game's own then calls <see cref="RecordSet.Complete"/> before it uses the records.</summary>
    public static RecordSet ReadFiles(Content content, RecordKinds kinds, string folder, params string[] only) => new RecordReader(content, kinds).Read(folder, only);

    RecordSet Read(string folder, string[] only)
    {
        // With the folder "data", "data/items/swords.json" is of the kind "items". The folder must
        // come without a slash at its end, or the cut takes a letter too many. The fixed order of
        // Files also decides which records are earlier for "like".
        foreach (var path in content.Files(folder, "*.json"))
            if (path[(folder.Length + 1)..].Split('/')[0] is var kind && (only.Length == 0 || only.Contains(kind))) Declare(path, kind);
        // Everything that names its records would be told, too.
        if (unreadable.Count > 0) return new RecordSet(places, unreadable);
        CheckNumbers();
        foreach (var entry in entries) Fill(entry);
        return new RecordSet(places, faults);
    }

    void Declare(string path, string folderName)
    {
        file = path;
        if (kinds.Folders.Find(folder => folder.Name == folderName) is not { } folder)
        {
            Report("", "there is no kind of records for this folder");
            return;
        }
        try
        {
            using var reader = new JsonTextReader(new StringReader(content.Text(path)));
            // By default the last of two equal names would silently win; here the second is an
            // error.
            var records = JObject.Load(reader, new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
            foreach (var (name, json) in records) Declare(folder, name, json as JObject ?? throw new JsonReaderException($"{name}: a record is written in braces"));
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            Report(fault is JsonReaderException { LineNumber: > 0 and var line } ? $"line {line}" : "", fault);
            unreadable.Add(faults[^1]);
        }
    }

    void Declare(RecordKinds.Folder folder, string name, JObject json)
    {
        // Only the same folder counts: an item and a quest may share a name. Of two in one folder
        // the first stays.
        if (Named(name).Find(other => other.Folder == folder) is { } known)
        {
            Report(name, $"{known.File} has a record of that name, too");
            return;
        }
        try
        {
            // Comes before Create, because the "kind" may be inherited too.
            Inherit(folder, json);
            var record = (DataAsset)kinds.Create(folder.Type, json);
            record.AssetName = name;
            if (record is INumberedAsset numbered) numbered.Number = NumberOf(folder, name, json);
            var entry = new Entry(file, json, record, folder);
            entries.Add(entry);
            places.Add(record, $"{file}: {name}");
            byName[name] = [.. Named(name), entry];
        }
        catch (JsonException fault)
        {
            Report(name, fault);
        }
    }

    /// <summary>"like" takes all fields of an earlier record that this one doesn't write itself.</summary>
    void Inherit(RecordKinds.Folder folder, JObject json)
    {
        // A model {"id": 1, "price": 5, "weight": 2} and a record that writes only "price": 7 give
        // price 7 and weight 2, without an id. Fields are taken whole, so nested objects are not
        // merged, and a written null counts as written.
        if ((string?)json["like"] is not { } model) return;
        var original = Named(model).Find(entry => entry.Folder == folder)
            ?? throw new JsonSerializationException($"there is no \"{model}\" before it to be like");
        // It is no field of the record, and Fill would report it as unknown.
        json.Remove("like");
        foreach (var field in original.Json.Properties())
            if (field.Name != "id" && json[field.Name] is null) json.Add(field.Name, field.Value.DeepClone());
    }

    List<Entry> Named(string name) => byName.GetValueOrDefault(name) ?? [];

    int NumberOf(RecordKinds.Folder folder, string name, JObject json)
    {
        // Only a whole number counts: "7" in quotes is treated as if there were no id.
        if (json["id"] is { Type: JTokenType.Integer } number) return (int)number;
        return folder.IsNumbered ? throw new JsonSerializationException("it needs an \"id\", a number that it keeps for ever") : RecordNumber.From(name);
    }

    void CheckNumbers()
    {
        // The same number in two folders is no clash. Numbers that follow from names are compared
        // too, but records written in place are not, as they have no entry.
        foreach (var same in entries.Where(entry => entry.Record is INumberedAsset).GroupBy(entry => (entry.Folder, ((INumberedAsset)entry.Record).Number)))
            foreach (var second in same.Skip(1))
            {
                file = second.File;
                Report($"{second.Record.AssetName}.id", $"{same.First().Record.AssetName} in {same.First().File} has the number {same.Key.Number}, too");
            }
    }

    void Fill(Entry entry)
    {
        file = entry.File;
        using var reader = entry.Json.CreateReader();
        // Fills the object that Declare made, so references that other records already hold stay
        // valid.
        serializer.Populate(reader, entry.Record);
    }

    /// <summary>
    /// The type of the field decides among records of one name, whatever their folder, and exactly
    /// one must fit. What is thrown here becomes a fault of the field that holds the name.
    /// </summary>
    DataAsset Find(Type type, string name)
    {
        var found = Named(name).FindAll(entry => type.IsInstanceOfType(entry.Record));
        return found switch
        {
            [var one] => one.Record,
            [] => throw new JsonSerializationException($"there is no {type.Name} \"{name}\""),
            _ => throw new JsonSerializationException($"\"{name}\" may be {string.Join(" or ", found.Select(entry => entry.File))}"),
        };
    }

    void Report(string field, Exception fault)
    {
        // The serialiser ends its messages with the place, which stands in front here.
        var reason = fault.Message.Split(" Path '")[0].TrimEnd('.');
        Report(field, reason);
    }

    void Report(string field, string reason) => faults.Add(field == "" ? $"{file}: {reason}" : $"{file}: {field}: {reason}");
}
