/*
 * Builds the row of buttons that open the terms of use and the privacy policy, or null when
 * neither has an address.
 */
namespace TinAndThread;

/// <summary>Ways to the full texts, in editions that publish them.</summary>
static class LegalLinks
{
    public static StackLayout? Row()
    {
        if (StaticGameConfigData.Current is not { } build || build.termsOfUseUrl + build.policyUrl == "") return null;
        return Ui.Row(24, Link("TERMS_OF_USE", build.termsOfUseUrl), Link("PRIVACY_POLICY", build.policyUrl));
    }

    static Button? Link(string key, string url) => url == "" ? null : Ui.Button(key, Look.Second, () => Links.Open(url), "mark-globe", 72).Share();
}
