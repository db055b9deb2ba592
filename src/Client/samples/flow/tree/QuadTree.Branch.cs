namespace QuadTree;

public sealed partial class QuadTree<T>
{
    /// <summary>Node of the tree: a rectangle with the values that don't fit into one of its quarters.</summary>
    private sealed class Branch
    {
        /// <summary>Tree that the node belongs to. Null while the node is in the pool.</summary>
        public QuadTree<T>? Tree { get; set; }

        private Branch? Parent { get; set; }

        private Quad[] Quads { get; } = new Quad[4];

        /// <summary>Child nodes by quarter. Null for empty quarters.</summary>
        private Branch?[] Branches { get; } = new Branch?[4];

        private List<Leaf> Leaves { get; } = [];

        private bool Split { get; set; }

        private int Depth { get; set; }

        public static Branch Create(QuadTree<T> tree, Branch? parent, int depth, in Quad quad)
        {
            var branch = branchPool.TryPop(out var pooled) ? pooled : new Branch();
            (branch.Tree, branch.Parent, branch.Split, branch.Depth) = (tree, parent, false, depth);
            var midX = quad.MinX + ((quad.MaxX - quad.MinX) * 0.5f);
            var midY = quad.MinY + ((quad.MaxY - quad.MinY) * 0.5f);
            branch.Quads[0].Set(quad.MinX, quad.MinY, midX, midY);
            branch.Quads[1].Set(midX, quad.MinY, quad.MaxX, midY);
            branch.Quads[2].Set(midX, midY, quad.MaxX, quad.MaxY);
            branch.Quads[3].Set(quad.MinX, midY, midX, quad.MaxY);
            return branch;
        }

        /// <summary>
        /// Adds a value to the quarter that contains it completely, otherwise to this node. Values added before the split
        /// stay in this node.
        /// </summary>
        public void Insert(Leaf leaf)
        {
            if (Split)
            {
                for (var quarter = 0; quarter < Quads.Length; quarter++)
                {
                    if (Quads[quarter].Contains(leaf.Quad))
                    {
                        (Branches[quarter] ??= Create(Tree!, this, Depth + 1, Quads[quarter])).Insert(leaf);
                        return;
                    }
                }
            }

            Leaves.Add(leaf);
            leaf.Branch = this;
            Split |= Leaves.Count >= Tree!.splitCount && Depth < Tree.depthLimit;
        }

        public void SearchArea(in Quad quad, List<T> values)
        {
            AddIntersecting(quad, values);
            SearchQuarters(quad, values);
        }

        public void SearchPoint(float x, float y, List<T> values)
        {
            foreach (var leaf in Leaves)
            {
                if (leaf.Quad.Contains(x, y))
                {
                    values.Add(leaf.Value!);
                }
            }

            for (var quarter = 0; quarter < Branches.Length; quarter++)
            {
                if (Branches[quarter] is { } branch && Quads[quarter].Contains(x, y))
                {
                    branch.SearchPoint(x, y, values);
                }
            }
        }

        /// <summary>
        /// Searches this node, its children and its parents. Other nodes can't contain overlapping values.
        /// </summary>
        public void FindCollisions(Leaf leaf, List<T> values)
        {
            var quad = leaf.Quad;
            AddIntersecting(quad, values, leaf);
            SearchQuarters(quad, values);
            for (var branch = Parent; branch != null; branch = branch.Parent)
            {
                branch.AddIntersecting(quad, values);
            }
        }

        public int Count()
        {
            var count = 1;
            foreach (var branch in Branches)
            {
                count += branch?.Count() ?? 0;
            }

            return count;
        }

        /// <summary>Returns all child nodes to the pool.</summary>
        public void Clear()
        {
            (Tree, Parent, Split) = (null, null, false);
            for (var quarter = 0; quarter < Branches.Length; quarter++)
            {
                if (Branches[quarter] is { } branch)
                {
                    branchPool.Push(branch);
                    branch.Clear();
                    Branches[quarter] = null;
                }
            }

            foreach (var leaf in Leaves)
            {
                // A value that was inserted twice is in two lists but has only one leaf: return it once.
                if (leaf.Branch != null)
                {
                    leafPool.Push(leaf);
                    (leaf.Branch, leaf.Value) = (null, default);
                }
            }

            Leaves.Clear();
        }

        private void AddIntersecting(in Quad quad, List<T> values, Leaf? excludedLeaf = null)
        {
            foreach (var leaf in Leaves)
            {
                if (leaf != excludedLeaf && leaf.Quad.Intersects(quad))
                {
                    values.Add(leaf.Value!);
                }
            }
        }

        private void SearchQuarters(in Quad quad, List<T> values)
        {
            for (var quarter = 0; quarter < Branches.Length; quarter++)
            {
                if (Branches[quarter] is { } branch && Quads[quarter].Intersects(quad))
                {
                    branch.SearchArea(quad, values);
                }
            }
        }
    }
}
