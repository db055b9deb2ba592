using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Bounding volume hierarchy (binary AABB tree) that speeds up ray casts and overlap queries. Bounds of moving items are
/// enlarged a little, so that small movements don't change the tree.
/// </summary>
internal sealed partial class BoxTree
{
    public const int None = -1;

    /// <summary>Margin added to the bounds of moving items, as a fraction of their size.</summary>
    private const float Slack = 0.2f;

    private Node[] nodes = new Node[16];

    /// <summary>Parent of each node. For an unused node, the next unused one.</summary>
    private int[] parents = new int[16];
    private int used;
    private int free = None;
    private int root = None;

    /// <summary>Adds an item and returns its leaf node, which identifies it until it is removed.</summary>
    public int Add(in Bounds box, int item)
    {
        var leaf = Take();
        nodes[leaf] = new Node { Min = box.Min, Max = box.Max, Left = None, Right = item };
        parents[leaf] = None;
        Insert(leaf);
        return leaf;
    }

    public void Remove(int leaf)
    {
        Detach(leaf);
        Free(leaf);
    }

    /// <summary>Replaces the item of a leaf.</summary>
    public void Rename(int leaf, int item) => nodes[leaf].Right = item;

    /// <summary>Updates the bounds of a leaf.</summary>
    public void Move(int leaf, in Bounds box)
    {
        ref var node = ref nodes[leaf];
        var (min, max) = (box.Min, box.Max);
        if (Vector3.Min(node.Min, min) == node.Min && Vector3.Max(node.Max, max) == node.Max
            && Area(node.Min, node.Max) <= 2f * Area(min, max))
        {
            return;
        }

        var slack = (max - min) * Slack;
        (min, max) = (min - slack, max + slack);
        if (parents[leaf] is not None and var parent
            && Vector3.Min(nodes[parent].Min, min) == nodes[parent].Min
            && Vector3.Max(nodes[parent].Max, max) == nodes[parent].Max)
        {
            // The new bounds still fit into the parent, so the ancestors can stay, even if they are now larger than
            // necessary.
            (node.Min, node.Max) = (min, max);
            Enclose(parent);
            return;
        }

        Detach(leaf);
        (node.Min, node.Max) = (min, max);
        Insert(leaf);
    }

    /// <summary>Half the surface area, which is proportional to the probability that a random ray hits the box.</summary>
    private static float Area(Vector3 min, Vector3 max)
    {
        var size = max - min;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    private float AreaAround(int a, int b) =>
        Area(Vector3.Min(nodes[a].Min, nodes[b].Min), Vector3.Max(nodes[a].Max, nodes[b].Max));

    private int Take()
    {
        if (free != None)
        {
            var taken = free;
            free = parents[taken];
            return taken;
        }

        if (used == nodes.Length)
        {
            Array.Resize(ref nodes, used * 2);
            Array.Resize(ref parents, used * 2);
        }

        return used++;
    }

    private void Free(int node)
    {
        parents[node] = free;
        free = node;
    }

    private void Insert(int leaf)
    {
        if (root == None)
        {
            root = leaf;
            parents[leaf] = None;
            return;
        }

        var sibling = FindSibling(leaf);
        var parent = Take();
        var above = parents[sibling];
        nodes[parent] = new Node { Left = sibling, Right = leaf };
        parents[parent] = above;
        parents[sibling] = parent;
        parents[leaf] = parent;
        Replace(above, sibling, parent);
        Refit(parent);
    }

    /// <summary>
    /// Finds the sibling for a new leaf that enlarges the ancestors' bounds least (surface area heuristic).
    /// </summary>
    private int FindSibling(int leaf)
    {
        var place = root;
        while (!nodes[place].IsLeaf)
        {
            var together = AreaAround(place, leaf);
            var here = 2f * together;
            var inherited = 2f * (together - Area(nodes[place].Min, nodes[place].Max));
            var left = inherited + CostBelow(nodes[place].Left, leaf);
            var right = inherited + CostBelow(nodes[place].Right, leaf);
            if (here < left && here < right)
            {
                break;
            }

            place = left < right ? nodes[place].Left : nodes[place].Right;
        }

        return place;
    }

    private float CostBelow(int child, int leaf)
    {
        var together = AreaAround(child, leaf);
        return nodes[child].IsLeaf ? together : together - Area(nodes[child].Min, nodes[child].Max);
    }

    private void Detach(int leaf)
    {
        if (leaf == root)
        {
            root = None;
            return;
        }

        var parent = parents[leaf];
        var above = parents[parent];
        var sibling = nodes[parent].Left == leaf ? nodes[parent].Right : nodes[parent].Left;
        parents[sibling] = above;
        Replace(above, parent, sibling);
        Free(parent);
        Refit(above);
    }

    private void Replace(int parent, int child, int by)
    {
        if (parent == None)
        {
            root = by;
        }
        else if (nodes[parent].Left == child)
        {
            nodes[parent].Left = by;
        }
        else
        {
            nodes[parent].Right = by;
        }
    }

    /// <summary>Updates the bounds from a node up to the root, and rebalances the tree on the way.</summary>
    private void Refit(int place)
    {
        while (place != None)
        {
            Enclose(place);
            Rotate(place);
            place = parents[place];
        }
    }

    private void Enclose(int place)
    {
        ref var node = ref nodes[place];
        node.Min = Vector3.Min(nodes[node.Left].Min, nodes[node.Right].Min);
        node.Max = Vector3.Max(nodes[node.Left].Max, nodes[node.Right].Max);
    }

    /// <summary>
    /// Tree rotation: swaps a child with a grandchild of the other side if that makes the inner node's bounds smaller.
    /// </summary>
    private void Rotate(int place)
    {
        var (left, right) = (nodes[place].Left, nodes[place].Right);
        var best = 0f;
        var (child, parent, grandchild) = (None, None, None);
        Consider(left, right);
        Consider(right, left);
        if (child == None)
        {
            return;
        }

        Replace(place, child, grandchild);
        Replace(parent, grandchild, child);
        parents[grandchild] = place;
        parents[child] = parent;
        Enclose(parent);

        void Consider(int lower, int inner)
        {
            if (nodes[inner].IsLeaf)
            {
                return;
            }

            var now = Area(nodes[inner].Min, nodes[inner].Max);
            Compare(nodes[inner].Left, nodes[inner].Right);
            Compare(nodes[inner].Right, nodes[inner].Left);

            void Compare(int leaving, int staying)
            {
                var gain = now - AreaAround(lower, staying);
                if (gain > best)
                {
                    best = gain;
                    (child, parent, grandchild) = (lower, inner, leaving);
                }
            }
        }
    }

    /// <summary>Node of the tree. Exactly 32 bytes, so that queries read little memory.</summary>
    private struct Node
    {
        public Vector3 Min;

        /// <summary>First child node; <see cref="None"/> for a leaf.</summary>
        public int Left;
        public Vector3 Max;

        /// <summary>Second child node. For a leaf, the item.</summary>
        public int Right;

        public readonly bool IsLeaf => Left == None;
    }
}
