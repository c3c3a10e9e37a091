/*
 * Two integers as an immutable value; pairs with equal numbers are equal.
 */
namespace TinAndThread;

public readonly record struct IntPair(int x, int y);
