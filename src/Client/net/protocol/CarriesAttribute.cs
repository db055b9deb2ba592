namespace FleetClient;

/// <summary>Names the messages that travel under a protocol id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class CarriesAttribute(params Type[] messages) : Attribute
{
    public IReadOnlyList<Type> Messages { get; } = messages;
}

/// <summary>For a push, or a request without an answer.</summary>
public sealed class CarriesAttribute<TMessage>() : CarriesAttribute(typeof(TMessage));

/// <summary>For a request and its reply.</summary>
public sealed class CarriesAttribute<TRequest, TReply>() : CarriesAttribute(typeof(TRequest), typeof(TReply));
