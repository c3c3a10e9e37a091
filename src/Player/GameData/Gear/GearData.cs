namespace TinAndThread;

public enum SlotType { HEAD, CHEST, LEGS, FEET, HANDS, RELIC, COMPONENT }

/// <summary>An item that raises the attack and health of a unit.</summary>
public sealed class GearData() : ItemData(ItemType.GEAR)
{
    public sealed class Ingredient
    {
        public GearData gear = null!;
        public int quantity;

        public Ingredient() { }
        public Ingredient(GearData gear, int quantity) => (this.gear, this.quantity) = (gear, quantity);
    }

    /// <summary>How a gear is made from others.</summary>
    public sealed class GearRecipe
    {
        public List<Ingredient> ingredients = [];
        public List<Cost> costs = [];

        public bool HasIngredients(InventoryManager inventory) => ingredients.TrueForAll(part => inventory.GetQuantityOfItem(part.gear) >= part.quantity);
        public bool CanCraft(InventoryManager inventory) => Cost.CanPay(costs, 1) && HasIngredients(inventory);
        public bool IsEmpty => ingredients.Count == 0;
    }

    public SlotType slotType;
    public int grade = 1;
    public int hpBonus;
    public int atkBonus;
    public GearRecipe recipe = new();
    public List<IShortcutData> shortcuts = [];
    public List<int> battleShortcutIds = [];

    public SlotType Slot => slotType;
    public int Grade => grade;
    public int Hp => hpBonus;
    public int Atk => atkBonus;
    public GearRecipe Recipe => recipe;
    public List<IShortcutData> Shortcuts => shortcuts;
    public List<int> BattleShortcutIds => battleShortcutIds;
    public override bool IconHasOutline() => true;
}
