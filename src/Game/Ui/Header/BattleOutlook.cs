using SkiaSharp;

namespace TinAndThread;

/// <summary>How a battle is going to go for a team.</summary>
public enum BattleOutlook { Unknown, AutoWillDo, AutoAtAPrice, AutoMightDo, NeedsYourHand, NotInOneGo, GrowFirst }

public static class BattleOutlookLook
{
    public static SKColor Colour(this BattleOutlook outlook) => outlook switch
    {
        BattleOutlook.AutoWillDo => new(0xff8ee07a),
        BattleOutlook.AutoAtAPrice => new(0xffb2e272),
        BattleOutlook.AutoMightDo => new(0xffd3e06a),
        BattleOutlook.NeedsYourHand => Palette.Gold,
        BattleOutlook.NotInOneGo or BattleOutlook.GrowFirst => new(0xffff8f7f),
        _ => Palette.Cream,
    };

    public static string Key(this BattleOutlook outlook) => outlook switch
    {
        BattleOutlook.AutoWillDo => "OUTLOOK_AUTO_WILL_DO",
        BattleOutlook.AutoAtAPrice => "OUTLOOK_AUTO_AT_A_PRICE",
        BattleOutlook.AutoMightDo => "OUTLOOK_AUTO_MIGHT_DO",
        BattleOutlook.NeedsYourHand => "OUTLOOK_NEEDS_YOUR_HAND",
        BattleOutlook.NotInOneGo => "OUTLOOK_NOT_IN_ONE_GO",
        BattleOutlook.GrowFirst => "OUTLOOK_GROW_FIRST",
        _ => "",
    };
}
