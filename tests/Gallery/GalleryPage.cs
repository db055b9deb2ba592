using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// A page of the gallery, to test one feature by eye. Classes in pages/ with a parameterless constructor are found
/// automatically.
/// </summary>
public abstract class GalleryPage
{
    /// <summary>Shown in the menu. "--page" accepts the beginning of the title.</summary>
    public abstract string Title { get; }

    /// <summary>Sort order in the menu, lowest first.</summary>
    public virtual int Order => 100;

    /// <summary>Creates the page's objects below the given one, which is destroyed when the page closes.</summary>
    public abstract void Open(SceneObject root);

    /// <summary>Override to undo changes outside the page's own objects.</summary>
    public virtual void Close()
    {
    }
}
