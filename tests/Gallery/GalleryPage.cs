using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// One thing to try by eye. Pages are found by themselves: a class in pages/ with a constructor without arguments is
/// enough.
/// </summary>
public abstract class GalleryPage
{
    /// <summary>Shown in the list of pages; "--page" takes the beginning of it.</summary>
    public abstract string Title { get; }

    /// <summary>The place in the list, smallest first.</summary>
    public virtual int Order => 100;

    /// <summary>
    /// Builds the page below the given object. Leaving the page destroys that object with all below it.
    /// </summary>
    public abstract void Open(SceneObject root);

    /// <summary>For what the page changed outside its own objects.</summary>
    public virtual void Close()
    {
    }
}
