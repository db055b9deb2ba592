/*
 * Compares the generated class list of the client assembly with what reflection finds, for classes
 * carrying one of three attributes and for subclasses of EngineObject.
 */
using FleetEngine;
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class ClassListTests
{
    /// <summary>Classes missing from the generated list would not be found at run time.</summary>
    [Fact]
    public void GeneratedClassListIsComplete()
    {
        var clientAssembly = typeof(Game).Assembly;
        var types = clientAssembly.GetTypes();
        foreach (var attribute in (Type[])[typeof(BaseAttribute), typeof(NativePanelAttribute), typeof(PanelControllerAttribute)])
        {
            AssertListed(attribute, types.Where(type => type.IsDefined(attribute, inherit: true)));
        }

        AssertListed(typeof(EngineObject), types.Where(static type => type.IsSubclassOf(typeof(EngineObject))));

        void AssertListed(Type baseType, IEnumerable<Type> expectedTypes)
        {
            var listedTypes = ClassListAttribute.Read(clientAssembly, baseType).ToHashSet();
            // Guards against an empty list and against one that simply names nearly all types.
            // Extra entries are allowed below; only missing ones fail.
            Assert.InRange(listedTypes.Count, 1, types.Length / 2);
            Assert.Empty(expectedTypes.Except(listedTypes));
        }
    }
}
