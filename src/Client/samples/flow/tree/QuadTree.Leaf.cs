namespace QuadTree;

public sealed partial class QuadTree<T>
{
    /// <summary>A value in the tree, with its rectangle.</summary>
    private sealed class Leaf
    {
        /// <summary>Node to which the value was last added. Null while the leaf is in the pool.</summary>
        public Branch? Branch { get; set; }

        public T? Value { get; set; }

        public Quad Quad { get; set; }
    }
}
