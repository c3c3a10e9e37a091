/*
 * Keeps the state of a battle so that it can be put back after a trial. The constructor walks the
 * references from the battle and stores a shallow clone beside each object it reaches; Restore
 * copies the clones back into the very same objects, so references held elsewhere stay valid.
 * Reading and copying of fields goes through small methods emitted once per type and cached for
 * later snapshots.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>All that a battle may change, to bring it back after something was only tried.</summary>
sealed class BattleSnapshot
{
    /// <summary>
    /// Copy takes the source first and the destination second; References holds one reader for each
    /// field that the walk follows.
    /// </summary>
    sealed record Layout(Action<object, object> Copy, Func<object, object?>[] References);

    static readonly ConcurrentDictionary<Type, Layout> layouts = new();
    static readonly Func<object, object> clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    readonly List<(object Live, object Kept)> objects = [];

    public BattleSnapshot(Battle battle)
    {
        // Compares by identity: two objects that are equal in value are still two objects to
        // restore, and a cycle ends at the first one seen again.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<object>();
        Visit(battle);
        while (open.TryPop(out var live))
        {
            objects.Add((live, clone(live)));
            if (live is Array array)
            {
                if (!array.GetType().GetElementType()!.IsValueType) foreach (var element in array) Visit(element);
            }
            else foreach (var reference in LayoutOf(live.GetType()).References) Visit(reference(live));
        }

        void Visit(object? value)
        {
            // Strings, delegates and InitialConfig are not entered, but a field that points to one
            // is still put back with its owner.
            if (value is not null and not string and not Delegate and not InitialConfig && IsOfTheRules(value.GetType()) && seen.Add(value)) open.Push(value);
        }
    }

    public void Restore()
    {
        // The order does not matter, because a clone refers to live objects and not to other
        // clones.
        foreach (var (live, kept) in objects)
            if (live is Array array) Array.Copy((Array)kept, array, array.Length);
            else LayoutOf(live.GetType()).Copy(kept, live);
    }

    static bool IsOfTheRules(Type type) => type.IsArray || type.Assembly == typeof(Battle).Assembly || type.Namespace == "System.Collections.Generic" && type.IsGenericType;

    static Layout LayoutOf(Type type) => layouts.GetOrAdd(type, static type =>
    {
        List<FieldInfo> fields = [];
        // Private fields of a base class are not listed for a derived type, so each level is asked
        // for its own.
        for (var part = type; part is not null; part = part.BaseType) fields.AddRange(part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        // The method belongs to the type and skips visibility checks, which lets it reach private
        // fields. It makes no cast, so both arguments must be of exactly this type.
        var copy = new DynamicMethod("Copy", null, [typeof(object), typeof(object)], type, true);
        var code = copy.GetILGenerator();
        foreach (var field in fields)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        // The field clientRef is copied like the others but not followed, so what it points to is
        // not restored.
        return new(copy.CreateDelegate<Action<object, object>>(), [.. fields.Where(static field => !field.FieldType.IsValueType && field.Name != "clientRef").Select(field =>
        {
            var read = new DynamicMethod("Read", typeof(object), [typeof(object)], type, true);
            var code = read.GetILGenerator();
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Ret);
            return read.CreateDelegate<Func<object, object?>>();
        })]);
    });
}
