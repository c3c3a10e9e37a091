/*
 * Checks how JSON files become linked records and how mistakes in them are reported. Read writes
 * the given files below a temporary folder, mounts it and reads the part called zoo with the kinds
 * declared here; a case then looks at the records found or at the list of faults. The small
 * classes stand in for a game's own records and cover references, numbers, flags, vectors and
 * lists of mixed types.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class RecordReaderTests : IDisposable
{
    /// <summary>
    /// Rex names tom, who comes later, and tom's friend is written in place and points back to rex,
    /// so the references form a circle. Max gives "like" before his id and takes over the rest from
    /// rex.
    /// </summary>
    const string Pets = """
        {
          "rex": { "id": 1, "friend": "tom", "colour": "Brown, White", "place": [1, 2], "toys": [{ "size": 3 }, { "kind": "bone", "taste": "beef" }] },
          "tom": { "id": 2, "friend": { "id": 9, "friend": "rex" } },
          "max": { "like": "rex", "id": 3, "colour": "White" }
        }
        """;

    readonly string folder = Directory.CreateTempSubdirectory("records").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Flags]
    public enum Colour { Brown = 1, White = 2 }

    public class Toy
    {
        public int size = 1;
    }

    public sealed class Bone : Toy
    {
        /// <summary>
        /// Having no real default, the field is required, and a bone without it is a fault. The
        /// size of a toy may be left out, since it starts at 1.
        /// </summary>
        public string taste = null!;
    }

    public sealed class Pet : DataAsset, INumberedAsset
    {
        public Pet? friend;
        public Colour colour;
        public Vector2 place;
        public List<Toy> toys = [];

        public bool IsLoaded { get; private set; }
        /// <summary>
        /// Filled from "id", which records of a numbered kind must have and may not share.
        /// </summary>
        public int Number { get; set; }
        protected override void OnLoaded() => IsLoaded = true;
    }

    public sealed class Owner : DataAsset
    {
        public Pet pet = null!;
    }

    /// <summary>
    /// Add ties a folder name to a record type, and Choose ties the values of "kind" to classes. An
    /// entry without "kind" becomes a plain Toy, and the order given here is the order in which a
    /// fault lists the choices.
    /// </summary>
    static readonly RecordKinds kinds = new RecordKinds()
        .Add<Pet>("pets", numbered: true)
        .Add<Owner>("owners")
        .Choose<Toy>("toy", ("toy", typeof(Toy)), ("bone", typeof(Bone)));

    RecordSet Read(params (string Path, string Json)[] files)
    {
        foreach (var (path, json) in files)
        {
            // The folder zoo lies below the mounted one, which is why faults name their files as
            // "zoo/pets/a.json".
            var file = Path.Combine(folder, "zoo", path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, json);
        }
        var content = new Content();
        content.Mount(folder);
        return RecordReader.Read(content, kinds, "zoo");
    }

    [Fact]
    public void RecordsReferToEachOtherInAnyOrder()
    {
        var records = Read(("pets/a.json", Pets), ("owners/b.json", """{ "ann": { "pet": "max" } }"""));
        Assert.Empty(records.Faults);
        var rex = records.Find<Pet>("rex")!;
        // "Brown, White" gives both flags, 1 | 2, and a list of two numbers gives a Vector2.
        Assert.Equal((1, Colour.Brown | Colour.White, new Vector2(1, 2), true), (rex.Number, rex.colour, rex.place, rex.IsLoaded));
        Assert.Same(records.Find<Pet>("tom"), rex.friend);
        Assert.Equal((3, "beef"), (rex.toys[0].size, ((Bone)rex.toys[1]).taste));
    }

    [Fact]
    public void ARecordWrittenInPlaceIsOneOfItsOwn()
    {
        var records = Read(("pets/a.json", Pets));
        var inner = records.Find<Pet>("tom")!.friend!;
        // A record written in place has no key and so an empty name, but it keeps its own number
        // and is told when it is loaded.
        Assert.Equal((9, "", true), (inner.Number, inner.AssetName, inner.IsLoaded));
        Assert.Same(records.Find<Pet>("rex"), inner.friend);
    }

    [Fact]
    public void ARecordLikeAnotherWritesOnlyWhatDiffers()
    {
        var max = Read(("pets/a.json", Pets)).Find<Pet>("max")!;
        // Place and the two toys come from rex, while the number and colour are max's own; White
        // replaces Brown and White and is not added to them.
        Assert.Equal((3, Colour.White, new Vector2(1, 2), 2), (max.Number, max.colour, max.place, max.toys.Count));
    }

    /// <summary>
    /// Single makes sure that one mistake brings no second fault in its wake. A mistake in a value
    /// is placed by its field, as in rex.toys[1].sise, but text that is not proper JSON by its
    /// line. The comparison stops at the expected beginning, so the rest of a message is free to
    /// differ.
    /// </summary>
    [Theory]
    [InlineData("""{ "rex": { "id": 1, "collor": "White" } }""", "zoo/pets/a.json: rex.collor: Could not find member 'collor' on object of type 'Pet'")]
    [InlineData("""{ "rex": { "id": 1, "toys": [{}, { "sise": 2 }] } }""", "zoo/pets/a.json: rex.toys[1].sise: Could not find member 'sise' on object of type 'Toy'")]
    [InlineData("""{ "rex": { "id": 1, "friend": "tim" } }""", "zoo/pets/a.json: rex.friend: there is no Pet \"tim\"")]
    [InlineData("""{ "rex": { "id": 1, "colour": "Pink" } }""", "zoo/pets/a.json: rex.colour: Error converting value \"Pink\"")]
    [InlineData("""{ "rex": { "id": 1, "toys": [{ "kind": "ball" }] } }""", "zoo/pets/a.json: rex.toys[0]: there is no kind \"ball\" of it; choose from: toy, bone")]
    [InlineData("""{ "rex": { "id": 1, "toys": [{ "kind": "bone" }] } }""", "zoo/pets/a.json: rex.toys[0]: Required property 'taste' not found")]
    [InlineData("""{ "rex": { "id": 1, "toys": null } }""", "zoo/pets/a.json: rex: Required property 'toys' expects a")]
    [InlineData("""{ "rex": { "id": 1, "toys": [{ "size": 1.5 }] } }""", "zoo/pets/a.json: rex.toys[0].size: ")]
    [InlineData("""{ "rex": {} }""", "zoo/pets/a.json: rex: it needs an \"id\"")]
    [InlineData("""{ "rex": { "id": 1 }, "tom": { "id": 1 } }""", "zoo/pets/a.json: tom.id: rex in zoo/pets/a.json has the number 1, too")]
    [InlineData("""{ "rex": { "id": 1 }, "rex": { "id": 2 } }""", "zoo/pets/a.json: line 1: Property with the name 'rex' already exists")]
    [InlineData("""{ "rex": { "id": 1, "like": "tom" } }""", "zoo/pets/a.json: rex: there is no \"tom\" before it to be like")]
    [InlineData("""{ "rex": { "id": 1 """, "zoo/pets/a.json: line 1: Unexpected end of content")]
    public void AFaultNamesFileFieldAndReason(string pets, string fault) =>
        Assert.StartsWith(fault, Assert.Single(Read(("pets/a.json", pets)).Faults));

    /// <summary>
    /// The unknown member, the missing friend and the wrong colour are reported side by side, so
    /// reading goes on after a fault within the same record.
    /// </summary>
    [Fact]
    public void OneFaultDoesNotHideTheNext() =>
        Assert.Equal(3, Read(("pets/a.json", """{ "rex": { "id": 1, "a": 1, "friend": "b", "colour": "c" } }""")).Faults.Count);

    /// <summary>Whoever names its records is sound.</summary>
    [Fact]
    public void OfAFileThatCannotBeReadOnlyItsLineIsTold() =>
        Assert.StartsWith("zoo/pets/a.json: line 3: ", Assert.Single(Read(("pets/a.json", "{\n\"rex\": { \"id\": 1 }\n\"tom\": { \"id\": 2 } }"), ("pets/b.json", """{ "max": { "id": 3, "friend": "rex" } }""")).Faults));

    /// <summary>
    /// No kind was added for "cars", so the file is reported even though it holds no record.
    /// </summary>
    [Fact]
    public void AFolderWithoutAKindIsAFault() =>
        Assert.Equal("zoo/cars/a.json: there is no kind of records for this folder", Assert.Single(Read(("cars/a.json", "{}")).Faults));
}
