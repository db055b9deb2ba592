using System.Numerics;

namespace FleetEngine;

/// <summary>Callback for items whose bounds a ray enters in a <see cref="AabbTree"/>.</summary>
internal interface IRayVisitor
{
    /// <summary>Returns the length up to which the ray is still of interest: the given length or less.</summary>
    float Visit(int item, float length);
}

/// <summary>Callback for items whose bounds overlap a box in a <see cref="AabbTree"/>.</summary>
internal interface IBoxVisitor
{
    void Visit(int item);
}

/// <summary>Tree queries. A visitor must not query or change the same tree.</summary>
internal sealed partial class AabbTree
{
    private (int Node, float Entry)[] stack = new (int, float)[64];

    /// <summary>Visits the items whose bounds the ray enters, roughly from near to far.</summary>
    public void Raycast<TVisitor>(Vector3 origin, Vector3 direction, float length, ref TVisitor visitor)
        where TVisitor : struct, IRayVisitor, allows ref struct
    {
        if (root == None)
        {
            return;
        }

        var inverseDirection = GetInverse(direction);
        if (!RayHitsNode(root, origin, inverseDirection, length, out _))
        {
            return;
        }

        var count = 0;
        var index = root;
        while (true)
        {
            ref var node = ref nodes[index];
            if (node.IsLeaf)
            {
                length = visitor.Visit(node.Right, length);
            }
            else
            {
                var hitsLeft = RayHitsNode(node.Left, origin, inverseDirection, length, out var leftEntry);
                var hitsRight = RayHitsNode(node.Right, origin, inverseDirection, length, out var rightEntry);
                if (hitsLeft && hitsRight)
                {
                    if (count == stack.Length)
                    {
                        Array.Resize(ref stack, stack.Length * 2);
                    }

                    // Visit the nearer child first.
                    var isLeftNearer = leftEntry <= rightEntry;
                    stack[count++] = isLeftNearer ? (node.Right, rightEntry) : (node.Left, leftEntry);
                    index = isLeftNearer ? node.Left : node.Right;
                    continue;
                }

                if (hitsLeft || hitsRight)
                {
                    index = hitsLeft ? node.Left : node.Right;
                    continue;
                }
            }

            do
            {
                if (count == 0)
                {
                    return;
                }

                count--;
            }
            while (stack[count].Entry > length);
            index = stack[count].Node;
        }
    }

    /// <summary>Visits the items whose bounds overlap the box.</summary>
    public void FindOverlaps<TVisitor>(in Bounds box, ref TVisitor visitor)
        where TVisitor : struct, IBoxVisitor, allows ref struct
    {
        var (min, max) = (box.Min, box.Max);
        if (root == None || !NodeOverlaps(root, min, max))
        {
            return;
        }

        var count = 0;
        var index = root;
        while (true)
        {
            ref var node = ref nodes[index];
            if (node.IsLeaf)
            {
                visitor.Visit(node.Right);
            }
            else
            {
                var (overlapsLeft, overlapsRight) = (NodeOverlaps(node.Left, min, max), NodeOverlaps(node.Right, min, max));
                if (overlapsLeft && overlapsRight)
                {
                    if (count == stack.Length)
                    {
                        Array.Resize(ref stack, stack.Length * 2);
                    }

                    stack[count++] = (node.Left, 0f);
                }

                if (overlapsLeft || overlapsRight)
                {
                    index = overlapsRight ? node.Right : node.Left;
                    continue;
                }
            }

            if (count == 0)
            {
                return;
            }

            index = stack[--count].Node;
        }
    }

    /// <summary>
    /// Component-wise reciprocal of a direction. Components near zero are replaced by a tiny value to avoid NaN.
    /// </summary>
    public static Vector3 GetInverse(Vector3 direction)
    {
        return new Vector3(Invert(direction.X), Invert(direction.Y), Invert(direction.Z));

        static float Invert(float component) => 1f / (MathF.Abs(component) < 1e-20f ? 1e-20f : component);
    }

    private bool NodeOverlaps(int index, Vector3 min, Vector3 max)
    {
        ref var node = ref nodes[index];
        return Vector3.LessThanOrEqualAll(node.Min, max) && Vector3.GreaterThanOrEqualAll(node.Max, min);
    }

    private bool RayHitsNode(int index, Vector3 origin, Vector3 inverseDirection, float length, out float entry)
    {
        ref var node = ref nodes[index];
        var a = (node.Min - origin) * inverseDirection;
        var b = (node.Max - origin) * inverseDirection;
        var first = Vector3.MinNative(a, b);
        var last = Vector3.MaxNative(a, b);
        entry = float.MaxNative(float.MaxNative(first.X, first.Y), float.MaxNative(first.Z, 0f));
        return entry <= float.MinNative(float.MinNative(last.X, last.Y), float.MinNative(last.Z, length));
    }
}
