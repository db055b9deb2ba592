using FleetEngine;

namespace FleetClient;

/// <summary>Creates the empty scene object that is the parent of everything a manager or agent creates.</summary>
internal static class RootObject
{
    public static SceneObject Create(string name, Transform? parent)
    {
        var root = new SceneObject(name);
        if (parent is not null)
        {
            root.Transform.SetParentAndReset(parent);
        }

        return root;
    }
}
