/*
 * Maps opcodes to message types and back, and requests to their reply types. Awake scans the
 * classes marked with MessageAttribute, and Add files each one; serialisation, dispatch and
 * cancelled calls then only read the maps. This component must be awake before
 * MessageDispatcherComponent, which looks up opcodes while it loads.
 */
using System.Reflection;

namespace Orv;

/// <summary>
/// Registry of message types by opcode, and of the reply type for each request. Component of the process scene.
/// </summary>
public sealed class OpcodeTypeComponent : Entity, IAwake, IDestroy
{
    private readonly HashSet<ushort> outerActorOpcodes = [];
    private readonly Dictionary<ushort, Type> typesByOpcode = [];
    private readonly Dictionary<Type, ushort> opcodesByType = [];
    private readonly Dictionary<Type, Type> responseTypes = [];

    /// <summary>The registry in use. Null before Awake and after Destroy.</summary>
    public static OpcodeTypeComponent? Instance { get; internal set; }

    internal static OpcodeTypeComponent Running =>
        Instance ?? throw new InvalidOperationException("the process scene has no OpcodeTypeComponent yet");

    public ushort GetOpcode(Type type) => opcodesByType[type];

    public Type GetType(ushort opcode) => typesByOpcode[opcode];

    public Type GetResponseType(Type requestType) => responseTypes.TryGetValue(requestType, out var responseType)
        ? responseType
        : throw new InvalidOperationException($"not found response type, request type: {requestType.Name}");

    public bool IsOutrActorMessage(ushort opcode) => outerActorOpcodes.Contains(opcode);

    internal void Awake()
    {
        // The maps must be empty before the scan, because Add throws on a key that is already
        // there.
        outerActorOpcodes.Clear();
        typesByOpcode.Clear();
        opcodesByType.Clear();
        responseTypes.Clear();
        foreach (var type in EventSystem.Instance.GetTypes(typeof(MessageAttribute)))
        {
            // With inherit set to false, a subclass doesn't claim the opcode of its base class.
            if (type.GetCustomAttributes<MessageAttribute>(inherit: false).FirstOrDefault() is { } attribute)
            {
                Add(type, attribute.Opcode);
            }
        }
    }

    private void Add(Type type, ushort opcode)
    {
        // Opcodes must be unique: a second type with the same one makes this throw, which ends the
        // scan.
        typesByOpcode.Add(opcode, type);
        opcodesByType.Add(type, opcode);
        // C2M_Stop doesn't count here, since IActorLocationMessage derives from IActorRequest and
        // not from IActorMessage.
        if (OpcodeHelper.IsOuterMessage(opcode) && type.IsAssignableTo(typeof(IActorMessage)))
        {
            outerActorOpcodes.Add(opcode);
        }

        if (!type.IsAssignableTo(typeof(IRequest)))
        {
            return;
        }

        // Checked before the attribute because these messages, such as C2M_Stop, have none; their
        // reply is the common ActorResponse.
        if (type.IsAssignableTo(typeof(IActorLocationMessage)))
        {
            responseTypes.Add(type, typeof(ActorResponse));
        }
        else if (type.GetCustomAttribute<ResponseTypeAttribute>() is { } response)
        {
            // The attribute holds only a class name: G2C_Ping becomes Orv.G2C_Ping, so reply types
            // must be in this namespace.
            responseTypes.Add(type, EventSystem.Instance.GetType($"Orv.{response.Type}"));
        }
        else
        {
            // The type stays registered by opcode, but GetResponseType will throw for it.
            Log.Error("not found responseType: {0}", type);
        }
    }
}

public sealed class OpcodeTypeComponentAwakeSystem : AwakeSystem<OpcodeTypeComponent>
{
    protected override void Awake(OpcodeTypeComponent self)
    {
        OpcodeTypeComponent.Instance = self;
        self.Awake();
    }
}

public sealed class OpcodeTypeComponentDestroySystem : DestroySystem<OpcodeTypeComponent>
{
    protected override void Destroy(OpcodeTypeComponent self) => OpcodeTypeComponent.Instance = null;
}
