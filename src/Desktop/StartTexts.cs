using System.Globalization;
using Engine;

namespace TinAndThread;

/// <summary>Texts for a game that can't start. They follow the machine: which language the player chose stands in the folder that can't be had.</summary>
static class StartTexts
{
    public static string Get(string key, params string[] inputs)
    {
        var language = CultureInfo.CurrentUICulture.Name;
        return string.Format(CultureInfo.InvariantCulture, LocaSettings.From(Content.Current).GetLoca(ref language, null)![key], inputs);
    }
}
