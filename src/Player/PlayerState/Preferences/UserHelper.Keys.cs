namespace TinAndThread;

public static partial class UserHelper
{
    // Stored files are read back by these names: they never change.
    public const string DEVICE_ID_PARAM = "1zhxcFRWJFKt69ceVBUO";
    public const string FTUE_FINISH_FLAG_PARAM = "fop21k4CS5JwVVbqcw4Z";
    public const string FTUE_VALIDATE_PRIVACY = "4CrJw1nKYTBAJak8uX7x";
    public const string ACCOUNT_UID_PARAM = "J3mb9UXKoSqY48lT6z01";
    public const string IDLE_NOTIFICATION_DEFAULT_VALUE = "VDnQi2TLVqXeAIWwMAqf";
    public const string ACCOUNT_ID_PARAM = "lFcRp2H7WXmMG90JNka1";
    public const string OPEN_ID_PARAM = "4Doqeh184Jc6Hq8lj5aV";
    public const string SESSION_PROVIDER_PARAM = "FCswjnIM0GdL0f13Dm2b";
    public const string FIRST_DLC_COMPLETION = "9Boe8dz0yslPtjnsG9Zq";
    public const string FIRST_DLC_LOAD = "T8IADmmAaS9Bb3wsrbRc";
    public const string FIRST_INTERACTION = "iOeUfNPfi3bGR1q4yhPs";
    public const string FIRST_ADSPLACEMENT_INTERACTION = "DHpHaZOlVXpMQWtnxS6k";
    public const string MINIGAME_SEEN = "05HRfqXPGHdqV2npKyYT";
    public const string SHORTCUT_STATUS = "Vrcn0KIa5oGg2ARJ1CvD";
    public const string GAME_RATED = "rMUdC3D79D8qDXKHJk0f";
    public const string FIRST_PURCHASE = "n2fAtVDPFsl5AqZvynri";
    public const string UNLOCK_ITEM_SAVE = "pg1iT9DHbroSy46AkRdI";
    public const string SCHEDULED_ITEM_SAVE = "MZA4CYlwtNrAKvgkJXjr";
    public const string SHOP_POPUP_SAVE = "ZnXFQqQfBaClILW14lLL";
    public const string GENERIC_MISSION = "rGhk2iWgkO0cAAPiptAo";
    public const string BATTLE_SPEED_SAVE = "0bYkDJw7qa3q2fDMHey8";
    public const string BATTLE_AUTO_SAVE = "9iK5EaR0hGCyOoNgIsjj";
    public const string BATTLE_SCREEN_SAVE = "mQ5C0g7CXsmIobok9Wca";
    public const string BATTLE_QUICK_SKILL = "JyQIcWMxN1vLyV7TKAXv";
    public const string BATTLE_EFFICIENCY_WIDGET = "LwQCE2rGYRvGCrhOXQ3H";
    public const string VIDEO_RESOLUTION_SAVE = "PENEk8qWcBy2Q1yJmV76";
    public const string NOTCH_DISPLAY_SAVE = "vxWLxIeEnsu45qvcNMms";
    public const string LANG = "jtYVY8s4e7ME0VidhVlG";
    public const string ACCOUNT_USER_ID = "q0dYA2iwmGbByfCXkaND";
    public const string UGC_DATA = "wHm0SFkqhWwAQKMwuUYK";
    public const string CRUSH_CONFIRM_POPUP = "IyrY1J0KP82HN54kAJA9";
    public const string BATTLE_ID_ANIM = "Ki3Tump5nga9CcRXLgCI";
    public const string ACCOUNT_LOCAL_SAVE = "MNKO9QG0YDKhAQOUkick";
    public const string PREVIOUS_ACCOUNT_LOCAL_SAVE = "ERuoaDlCByyqkDeTH3j6";
    public const string EVENT_DIFFICULTY = "Tl9H4jn8S9IhnFIA8LvS";
    public const string EVENT_DIFFICULTY_SEEN = "qaZjoRAhf2WJWyTwRLCy";
    public const string EVENT_DIFFICULTY_POPUP_SEEN = "OR2acRaAszzduOVcS5YR";
    public const string CHAT_BADGE = "VlUFKETAMDu1uRDaj3TQ";
    public const string GUILD = "i3FSJb2w7vQZXdtbBtS4";
    public const string TOYS_TO_WELCOME = "Xq4LsT9vKbW2mRzEo7Hd";
    public const string LEVEL_TO_CELEBRATE = "Bn6YwJ1uGcP8fQxAk3Vt";
    public const string SAND_BEST = "Vk3pTq8LmZx1RwYc7BnE";
    public const string GUILD_RESULTS = "5ascNtvEhHKfPTYYnmXq";
}
