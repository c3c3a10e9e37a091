namespace TinAndThread;

/// <summary>Puts a team together.</summary>
public abstract partial class BaseEditTeam<T> : BaseMenu where T : BaseEditTeam<T>.NavigationBase
{
    public class NavigationBase(ScreenType screenType, EventData? eventData) : NavigationLayerData(SceneType.MENU, screenType)
    {
        /// <summary>Which units may join.</summary>
        public Restriction? restriction;

        /// <summary>Makes some of them stronger.</summary>
        public IBoostConfig? boostConfig;
        public EventData? eventData = eventData;
    }
}
