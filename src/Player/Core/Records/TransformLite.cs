/*
 * Plain position, rotation and scale; by default zero, zero and one.
 */
using System.Numerics;

namespace TinAndThread;

public sealed class TransformLite
{
    public Vector3 position;
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;
}
