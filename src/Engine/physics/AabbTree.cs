using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Bounding volume hierarchy (binary AABB tree) that speeds up ray casts and overlap queries. Bounds of moving items are
/// enlarged a little, so that small movements don't change the tree.
/// </summary>
internal sealed partial class AabbTree
{
    public const int None = -1;

    /// <summary>Margin added to the bounds of moving items, as a fraction of their size.</summary>
    private const float BoundsMargin = 0.2f;

    private Node[] nodes = new Node[16];

    /// <summary>Parent of each node. For an unused node, the next unused one.</summary>
    private int[] parents = new int[16];
    private int usedCount;
    private int firstFreeNode = None;
    private int root = None;

    /// <summary>Adds an item and returns its leaf node, which identifies it until it is removed.</summary>
    public int AddLeaf(in Bounds box, int item)
    {
        var leaf = AllocateNode();
        nodes[leaf] = new Node { Min = box.Min, Max = box.Max, Left = None, Right = item };
        parents[leaf] = None;
        InsertLeaf(leaf);
        return leaf;
    }

    public void RemoveLeaf(int leaf)
    {
        DetachLeaf(leaf);
        FreeNode(leaf);
    }

    /// <summary>Replaces the item of a leaf.</summary>
    public void SetItem(int leaf, int item) => nodes[leaf].Right = item;

    /// <summary>Updates the bounds of a leaf.</summary>
    public void UpdateLeaf(int leaf, in Bounds box)
    {
        ref var node = ref nodes[leaf];
        var (min, max) = (box.Min, box.Max);
        if (Vector3.Min(node.Min, min) == node.Min && Vector3.Max(node.Max, max) == node.Max
            && GetHalfArea(node.Min, node.Max) <= 2f * GetHalfArea(min, max))
        {
            return;
        }

        var margin = (max - min) * BoundsMargin;
        (min, max) = (min - margin, max + margin);
        if (parents[leaf] is not None and var parent
            && Vector3.Min(nodes[parent].Min, min) == nodes[parent].Min
            && Vector3.Max(nodes[parent].Max, max) == nodes[parent].Max)
        {
            // The new bounds still fit into the parent, so the ancestors can stay, even if they are now larger than
            // necessary.
            (node.Min, node.Max) = (min, max);
            UpdateBounds(parent);
            return;
        }

        DetachLeaf(leaf);
        (node.Min, node.Max) = (min, max);
        InsertLeaf(leaf);
    }

    /// <summary>Half the surface area, which is proportional to the probability that a random ray hits the box.</summary>
    private static float GetHalfArea(Vector3 min, Vector3 max)
    {
        var size = max - min;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    private float GetCombinedArea(int a, int b) =>
        GetHalfArea(Vector3.Min(nodes[a].Min, nodes[b].Min), Vector3.Max(nodes[a].Max, nodes[b].Max));

    private int AllocateNode()
    {
        if (firstFreeNode != None)
        {
            var node = firstFreeNode;
            firstFreeNode = parents[node];
            return node;
        }

        if (usedCount == nodes.Length)
        {
            Array.Resize(ref nodes, usedCount * 2);
            Array.Resize(ref parents, usedCount * 2);
        }

        return usedCount++;
    }

    private void FreeNode(int node)
    {
        parents[node] = firstFreeNode;
        firstFreeNode = node;
    }

    private void InsertLeaf(int leaf)
    {
        if (root == None)
        {
            root = leaf;
            parents[leaf] = None;
            return;
        }

        var sibling = FindSibling(leaf);
        var parent = AllocateNode();
        var grandparent = parents[sibling];
        nodes[parent] = new Node { Left = sibling, Right = leaf };
        parents[parent] = grandparent;
        parents[sibling] = parent;
        parents[leaf] = parent;
        ReplaceChild(grandparent, sibling, parent);
        RefitAncestors(parent);
    }

    /// <summary>
    /// Finds the sibling for a new leaf that enlarges the ancestors' bounds least (surface area heuristic).
    /// </summary>
    private int FindSibling(int leaf)
    {
        var index = root;
        while (!nodes[index].IsLeaf)
        {
            var combinedArea = GetCombinedArea(index, leaf);
            var cost = 2f * combinedArea;
            var inheritedCost = 2f * (combinedArea - GetHalfArea(nodes[index].Min, nodes[index].Max));
            var leftCost = inheritedCost + GetInsertionCost(nodes[index].Left, leaf);
            var rightCost = inheritedCost + GetInsertionCost(nodes[index].Right, leaf);
            if (cost < leftCost && cost < rightCost)
            {
                break;
            }

            index = leftCost < rightCost ? nodes[index].Left : nodes[index].Right;
        }

        return index;
    }

    private float GetInsertionCost(int child, int leaf)
    {
        var combinedArea = GetCombinedArea(child, leaf);
        return nodes[child].IsLeaf ? combinedArea : combinedArea - GetHalfArea(nodes[child].Min, nodes[child].Max);
    }

    private void DetachLeaf(int leaf)
    {
        if (leaf == root)
        {
            root = None;
            return;
        }

        var parent = parents[leaf];
        var grandparent = parents[parent];
        var sibling = nodes[parent].Left == leaf ? nodes[parent].Right : nodes[parent].Left;
        parents[sibling] = grandparent;
        ReplaceChild(grandparent, parent, sibling);
        FreeNode(parent);
        RefitAncestors(grandparent);
    }

    private void ReplaceChild(int parent, int child, int replacement)
    {
        if (parent == None)
        {
            root = replacement;
        }
        else if (nodes[parent].Left == child)
        {
            nodes[parent].Left = replacement;
        }
        else
        {
            nodes[parent].Right = replacement;
        }
    }

    /// <summary>Updates the bounds from a node up to the root, and rebalances the tree on the way.</summary>
    private void RefitAncestors(int index)
    {
        while (index != None)
        {
            UpdateBounds(index);
            RotateNode(index);
            index = parents[index];
        }
    }

    private void UpdateBounds(int index)
    {
        ref var node = ref nodes[index];
        node.Min = Vector3.Min(nodes[node.Left].Min, nodes[node.Right].Min);
        node.Max = Vector3.Max(nodes[node.Left].Max, nodes[node.Right].Max);
    }

    /// <summary>
    /// Tree rotation: swaps a child with a grandchild of the other side if that makes the inner node's bounds smaller.
    /// </summary>
    private void RotateNode(int index)
    {
        var (left, right) = (nodes[index].Left, nodes[index].Right);
        var bestGain = 0f;
        var (child, parent, grandchild) = (None, None, None);
        FindBetterRotation(left, right);
        FindBetterRotation(right, left);
        if (child == None)
        {
            return;
        }

        ReplaceChild(index, child, grandchild);
        ReplaceChild(parent, grandchild, child);
        parents[grandchild] = index;
        parents[child] = parent;
        UpdateBounds(parent);

        void FindBetterRotation(int lower, int inner)
        {
            if (nodes[inner].IsLeaf)
            {
                return;
            }

            var currentArea = GetHalfArea(nodes[inner].Min, nodes[inner].Max);
            CompareGain(nodes[inner].Left, nodes[inner].Right);
            CompareGain(nodes[inner].Right, nodes[inner].Left);

            void CompareGain(int movedNode, int remainingNode)
            {
                var gain = currentArea - GetCombinedArea(lower, remainingNode);
                if (gain > bestGain)
                {
                    bestGain = gain;
                    (child, parent, grandchild) = (lower, inner, movedNode);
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
