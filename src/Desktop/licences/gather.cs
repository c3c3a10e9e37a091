#:property PublishAot=false
// Writes the licences of all that a published game contains into one file. Words: that file, the folder of all packages, then NAME/VERSION of each.
using System.Xml.Linq;

// The second are works inside a package that says nothing of their licence.
(string Name, string Text)[] licences =
[
    .. args[2..].SelectMany(package => LicencesOf(Path.Combine(args[1], package.ToLowerInvariant()))),
    .. Directory.GetFiles("works").Select(file => (Path.GetFileNameWithoutExtension(file), Read(file))),
];
using var written = File.CreateText(args[0]);
written.WriteLine("Tin & Thread contains the work of others, under these licences.");
foreach (var names in licences.GroupBy(licence => licence.Text, licence => licence.Name))
    written.WriteLine($"\n\n==== {string.Join(", ", names)} ====\n\n{names.Key}");

static IEnumerable<(string Name, string Text)> LicencesOf(string package)
{
    var files = Directory.GetFiles(package).ToLookup(file => Path.GetFileName(file).ToUpperInvariant().Split('.', '-')[0], Read);
    var about = XDocument.Load(Directory.GetFiles(package, "*.nuspec")[0]).Descendants().ToLookup(part => part.Name.LocalName, part => part.Value);
    var name = $"{about["id"].First()} by {about["authors"].First()}";
    // Whoever only names his licence means its usual text, under his own copyright.
    if (!files["LICENSE"].Any()) yield return (name, $"{about["copyright"].FirstOrDefault("")}\n\n{Read(about["license"].First() + ".txt")}".Trim());
    foreach (var text in files["LICENSE"].Concat(files["THIRD"])) yield return (name, text);
}

static string Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n").Trim();
