#:project ../../../src/Engine/Engine.csproj
#:property PublishAot=false
// Puts the window's icon into the file from which Windows takes that of the program.
using Engine;
using SkiaSharp;

var picture = new Picture("icon", File.ReadAllText("../ui/window-icon.svg"));
int[] sides = [16, 20, 24, 32, 40, 48, 64, 256];
byte[][] pictures = [.. sides.Select(side => picture.Raster(side, side).Encode(SKEncodedImageFormat.Png, 100).ToArray())];

using var file = new BinaryWriter(File.Create("../../../src/Desktop/icon.ico"));
foreach (var word in (ReadOnlySpan<ushort>)[0, 1, (ushort)sides.Length]) file.Write(word);
var place = 6 + 16 * sides.Length;
foreach (var (side, png) in sides.Zip(pictures))
{
    // In one byte, 0 stands for 256.
    foreach (var part in (ReadOnlySpan<byte>)[(byte)side, (byte)side, 0, 0, 1, 0, 32, 0]) file.Write(part);
    file.Write(png.Length);
    file.Write(place);
    place += png.Length;
}
foreach (var png in pictures) file.Write(png);
