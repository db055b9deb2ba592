using System.Numerics;

namespace FleetEngine;

/// <summary>Callback for items whose bounds a ray enters in a <see cref="BoxTree"/>.</summary>
internal interface IRayVisitor
{
    /// <summary>Returns the length up to which the ray is still of interest: the given length or less.</summary>
    float Visit(int item, float length);
}

/// <summary>Callback for items whose bounds overlap a box in a <see cref="BoxTree"/>.</summary>
internal interface IBoxVisitor
{
    void Visit(int item);
}

/// <summary>Tree queries. A visitor must not query or change the same tree.</summary>
internal sealed partial class BoxTree
{
    private (int Node, float Entry)[] open = new (int, float)[64];

    /// <summary>Visits the items whose bounds the ray enters, roughly from near to far.</summary>
    public void Cast<TVisitor>(Vector3 origin, Vector3 direction, float length, ref TVisitor visitor)
        where TVisitor : struct, IRayVisitor, allows ref struct
    {
        if (root == None)
        {
            return;
        }

        var inverse = Inverse(direction);
        if (!Enters(root, origin, inverse, length, out _))
        {
            return;
        }

        var count = 0;
        var place = root;
        while (true)
        {
            ref var node = ref nodes[place];
            if (node.IsLeaf)
            {
                length = visitor.Visit(node.Right, length);
            }
            else
            {
                var left = Enters(node.Left, origin, inverse, length, out var leftEntry);
                var right = Enters(node.Right, origin, inverse, length, out var rightEntry);
                if (left && right)
                {
                    if (count == open.Length)
                    {
                        Array.Resize(ref open, open.Length * 2);
                    }

                    // Visit the nearer child first.
                    var leftFirst = leftEntry <= rightEntry;
                    open[count++] = leftFirst ? (node.Right, rightEntry) : (node.Left, leftEntry);
                    place = leftFirst ? node.Left : node.Right;
                    continue;
                }

                if (left || right)
                {
                    place = left ? node.Left : node.Right;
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
            while (open[count].Entry > length);
            place = open[count].Node;
        }
    }

    /// <summary>Visits the items whose bounds overlap the box.</summary>
    public void Overlap<TVisitor>(in Bounds box, ref TVisitor visitor)
        where TVisitor : struct, IBoxVisitor, allows ref struct
    {
        var (min, max) = (box.Min, box.Max);
        if (root == None || !Touches(root, min, max))
        {
            return;
        }

        var count = 0;
        var place = root;
        while (true)
        {
            ref var node = ref nodes[place];
            if (node.IsLeaf)
            {
                visitor.Visit(node.Right);
            }
            else
            {
                var (left, right) = (Touches(node.Left, min, max), Touches(node.Right, min, max));
                if (left && right)
                {
                    if (count == open.Length)
                    {
                        Array.Resize(ref open, open.Length * 2);
                    }

                    open[count++] = (node.Left, 0f);
                }

                if (left || right)
                {
                    place = right ? node.Right : node.Left;
                    continue;
                }
            }

            if (count == 0)
            {
                return;
            }

            place = open[--count].Node;
        }
    }

    /// <summary>
    /// Component-wise reciprocal of a direction. Components near zero are replaced by a tiny value to avoid NaN.
    /// </summary>
    public static Vector3 Inverse(Vector3 direction)
    {
        return new Vector3(Invert(direction.X), Invert(direction.Y), Invert(direction.Z));

        static float Invert(float part) => 1f / (MathF.Abs(part) < 1e-20f ? 1e-20f : part);
    }

    private bool Touches(int place, Vector3 min, Vector3 max)
    {
        ref var node = ref nodes[place];
        return Vector3.LessThanOrEqualAll(node.Min, max) && Vector3.GreaterThanOrEqualAll(node.Max, min);
    }

    private bool Enters(int place, Vector3 origin, Vector3 inverse, float length, out float entry)
    {
        ref var node = ref nodes[place];
        var a = (node.Min - origin) * inverse;
        var b = (node.Max - origin) * inverse;
        var first = Vector3.MinNative(a, b);
        var last = Vector3.MaxNative(a, b);
        entry = float.MaxNative(float.MaxNative(first.X, first.Y), float.MaxNative(first.Z, 0f));
        return entry <= float.MinNative(float.MinNative(last.X, last.Y), float.MinNative(last.Z, length));
    }
}
