/*
 * Adds to a small icon what depends on the battle and not on the unit's look. UnitMiniItem calls
 * Init with each config it is given and OnDestroy at its end. BoostUpdater shows the boost mark,
 * and HPUpdater adds the health bar and the mercenary mark and can let the bar rise.
 */
namespace TinAndThread;

public partial class UnitMiniItem
{
    /// <summary>What an icon shows beyond the unit itself.</summary>
    public class Updater
    {
        public enum Type { BASIC, HP, EMPTY, BOOST }

        public Type type;
        public UnitMiniItem item;

        public Updater(UnitMiniItem item) => this.item = item;
        public Updater(Updater other) => (type, item) = (other.type, other.item);

        public virtual void Init(PlayableUnitConfig config) { }
        public virtual void OnDestroy() { }
    }

    /// <summary>Marks units that the battle makes stronger.</summary>
    public class BoostUpdater : Updater
    {
        public SceneObject? boostIcon;

        public BoostUpdater(UnitMiniItem item) : base(item) => type = Type.BOOST;
        public BoostUpdater(Updater other) : base(other) { }

        public override void Init(PlayableUnitConfig config) => UnitIsBoosted(config.Boosted);

        /// <summary>
        /// Can also be called directly, to set the mark without a new Init.
        /// </summary>
        public void UnitIsBoosted(bool isBoosted)
        {
            if (boostIcon is not null) boostIcon.IsActive = isBoosted;
        }
    }

    /// <summary>Shows the health that is left from the battle before.</summary>
    public sealed class HPUpdater : BoostUpdater
    {
        public Image? lifebar;
        public SceneObject? mercenaryIcon;
        /// <summary>
        /// From 0 to 100, while the bar's fill goes from 0 to 1: 40 becomes 0.4. During a rise it
        /// keeps the old value.
        /// </summary>
        float percentHP;
        Tween? anim;

        public HPUpdater(UnitMiniItem item) : base(item) => type = Type.HP;
        public HPUpdater(Updater other) : base(other) { }

        public override void Init(PlayableUnitConfig config)
        {
            percentHP = config.startingHpPercentage;
            if (lifebar is not null) lifebar.Fill = percentHP / 100;
            if (mercenaryIcon is not null) mercenaryIcon.IsActive = config.IsMercenary();
            base.Init(config);
        }

        /// <summary>Lets the bar rise to the health that the unit has now.</summary>
        public void RegenUnit(PlayableUnitConfig unit, float duration, Template? particlePrefab = null)
        {
            // Full health has nothing to regain, so even the state stays.
            if (percentHP == 100) return;
            item.ChangeState(State.BASIC);
            // One rise at a time. The state has already gone back to basic, also for a unit that
            // was shown as dead.
            if (anim is not null || lifebar is null) return;
            // From 40 to 75 the fill runs from 0.4 to 0.75 and only then does percentHP become 75.
            // Clearing anim at the end lets the next rise start.
            anim = Tween.Value(lifebar.Fill, unit.startingHpPercentage / 100, duration, fill => lifebar.Fill = fill).Ease(Easing.Linear)
                .Then(() => percentHP = unit.startingHpPercentage).Finally(() => anim = null);
        }

        /// <summary>
        /// A rise still running is brought to its end before the bar is gone.
        /// </summary>
        public override void OnDestroy() => anim?.Complete();
    }
}
