namespace FleetEngine;

/// <summary>
/// Searches for objects and components. They return the first match in hierarchy order and ignore objects about to be
/// destroyed. Searches of whole scenes find active objects only; searches relative to an object have a flag for inactive
/// ones.
/// </summary>
public sealed partial class SceneObject
{
    /// <summary>
    /// Finds an active object by name ("Scene") or path. A path such as "Main/UIRoot" can start at any object,
    /// "/Global/UI" only at a root object.
    /// </summary>
    public static SceneObject? Find(string nameOrPath)
    {
        var isRooted = nameOrPath.StartsWith('/');
        var names = nameOrPath.Trim('/').Split('/');
        foreach (var root in Scenes.GetAllRoots())
        {
            if (FindActive(root, names, isRooted) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public static SceneObject? FindWithTag(string tag) => FindActive(sceneObject => sceneObject.tag == tag);

    /// <summary>Finds a component on active objects of the loaded scenes. The component itself may be disabled.</summary>
    public static T? FindComponent<T>() where T : class =>
        FindActive(static sceneObject => sceneObject.GetComponent<T>() is not null)?.GetComponent<T>();

    /// <summary>Adds all components of a class on active objects to a list.</summary>
    public static void FindComponents<T>(List<T> results) where T : class => FindActive(sceneObject =>
    {
        sceneObject.GetComponents(results);
        return false;
    });

    /// <summary>Finds a component by class, base class or interface. It may be disabled.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && Exists(component))
            {
                return found;
            }
        }

        return null;
    }

    public Component? GetComponent(Type type) =>
        components.Find(component => type.IsInstanceOfType(component) && Exists(component));

    /// <summary>Finds a component by class name, with or without namespace.</summary>
    public Component? GetComponent(string typeName) =>
        components.Find(component => Exists(component) && ObjectTypes.HasName(component.GetType(), typeName));

    /// <summary>Adds this object's components of a class to a list, in the order in which they were added.</summary>
    public void GetComponents<T>(List<T> results) where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && Exists(component))
            {
                results.Add(found);
            }
        }
    }

    /// <summary>Finds the first component of a class on this object or its descendants.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if ((includeInactive || ActiveInHierarchy) && GetComponent<T>() is { } component)
        {
            return component;
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).Owner.GetComponentInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Adds all components of a class on this object and its descendants to a list.</summary>
    public void GetComponentsInChildren<T>(List<T> results, bool includeInactive = false) where T : class
    {
        if (includeInactive || ActiveInHierarchy)
        {
            GetComponents(results);
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.GetComponentsInChildren(results, includeInactive);
        }
    }

    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var results = new List<T>();
        GetComponentsInChildren(results, includeInactive);
        return [.. results];
    }

    /// <summary>Finds the first component of a class on this object or its ancestors.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var transform = Transform; transform is not null; transform = transform.Parent)
        {
            if ((includeInactive || transform.Owner.ActiveInHierarchy) && transform.Owner.GetComponent<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private static SceneObject? FindActive(Predicate<SceneObject> matches)
    {
        foreach (var root in Scenes.GetAllRoots())
        {
            if (FindActive(root, matches) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private static SceneObject? FindActive(SceneObject parent, Predicate<SceneObject> matches)
    {
        if (!parent.ActiveInHierarchy || parent.IsDestroyRequested || parent.IsHidden)
        {
            return null;
        }

        if (matches(parent))
        {
            return parent;
        }

        for (var i = 0; i < parent.Transform.ChildCount; i++)
        {
            if (FindActive(parent.Transform.GetChild(i).Owner, matches) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <param name="startsHere">True if the path starts at this object; false if it may also start at any descendant.</param>
    private static SceneObject? FindActive(SceneObject parent, ReadOnlySpan<string> names, bool startsHere)
    {
        if (!parent.ActiveInHierarchy || parent.IsDestroyRequested || parent.IsHidden)
        {
            return null;
        }

        if (parent.objectName == names[0])
        {
            if (names.Length == 1)
            {
                return parent;
            }

            for (var i = 0; i < parent.Transform.ChildCount; i++)
            {
                if (FindActive(parent.Transform.GetChild(i).Owner, names[1..], startsHere: true) is { } found)
                {
                    return found;
                }
            }
        }

        for (var i = 0; !startsHere && i < parent.Transform.ChildCount; i++)
        {
            if (FindActive(parent.Transform.GetChild(i).Owner, names, startsHere: false) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
