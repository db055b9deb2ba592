using System.Reflection;

namespace Orv;

/// <summary>
/// Registry of message types by opcode, and of the reply type for each request. Component of the process scene.
/// </summary>
public sealed class OpcodeTypeComponent : Entity, IAwake, IDestroy
{
    private readonly HashSet<ushort> outrActorMessage = [];
    private readonly Dictionary<ushort, Type> opcodeTypes = [];
    private readonly Dictionary<Type, ushort> typeOpcodes = [];
    private readonly Dictionary<Type, Type> requestResponse = [];

    /// <summary>The registry in use. Null before Awake and after Destroy.</summary>
    public static OpcodeTypeComponent? Instance { get; internal set; }

    internal static OpcodeTypeComponent Running =>
        Instance ?? throw new InvalidOperationException("the process scene has no OpcodeTypeComponent yet");

    public ushort GetOpcode(Type type) => typeOpcodes[type];

    public Type GetType(ushort opcode) => opcodeTypes[opcode];

    public Type GetResponseType(Type request) => requestResponse.TryGetValue(request, out var response)
        ? response
        : throw new InvalidOperationException($"not found response type, request type: {request.Name}");

    public bool IsOutrActorMessage(ushort opcode) => outrActorMessage.Contains(opcode);

    internal void Awake()
    {
        outrActorMessage.Clear();
        opcodeTypes.Clear();
        typeOpcodes.Clear();
        requestResponse.Clear();
        foreach (var type in EventSystem.Instance.GetTypes(typeof(MessageAttribute)))
        {
            if (type.GetCustomAttributes<MessageAttribute>(inherit: false).FirstOrDefault() is { } mark)
            {
                Add(type, mark.Opcode);
            }
        }
    }

    private void Add(Type type, ushort opcode)
    {
        opcodeTypes.Add(opcode, type);
        typeOpcodes.Add(type, opcode);
        if (OpcodeHelper.IsOuterMessage(opcode) && type.IsAssignableTo(typeof(IActorMessage)))
        {
            outrActorMessage.Add(opcode);
        }

        if (!type.IsAssignableTo(typeof(IRequest)))
        {
            return;
        }

        if (type.IsAssignableTo(typeof(IActorLocationMessage)))
        {
            requestResponse.Add(type, typeof(ActorResponse));
        }
        else if (type.GetCustomAttribute<ResponseTypeAttribute>() is { } response)
        {
            requestResponse.Add(type, EventSystem.Instance.GetType($"Orv.{response.Type}"));
        }
        else
        {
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
