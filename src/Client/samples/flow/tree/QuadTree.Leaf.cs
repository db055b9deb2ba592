namespace QuadTree;

public sealed partial class QuadTree<T>
{
    /// <summary>A value with its place.</summary>
    private sealed class Leaf
    {
        /// <summary>The branch that took it last; none while it waits to be used again.</summary>
        public Branch? Branch { get; set; }

        public T? Value { get; set; }

        public Quad Quad { get; set; }
    }
}
