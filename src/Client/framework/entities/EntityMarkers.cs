namespace Orv;

/// <summary>Says that the class has awake systems. Which of them run depends on the arguments alone.</summary>
public interface IAwake;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C, D>;

/// <summary>The update systems of the class run once a frame.</summary>
public interface IUpdate;

/// <summary>The fixed-update systems of the class run once a logic step.</summary>
public interface IFixedUpdate;

/// <summary>The late-update systems of the class run once a frame, in its late part.</summary>
public interface ILateUpdate;

/// <summary>The destroy systems of the class run as an entity is disposed.</summary>
public interface IDestroy;

/// <summary>The load systems of the class run in a load pass.</summary>
public interface ILoad;

/// <summary>Says that the class has deserialize systems.</summary>
public interface IDeserialize;

/// <summary>The add-component systems of the class run when an entity gets a component.</summary>
public interface IAddComponent;

/// <summary>The get-component systems of the class run when a component is looked up.</summary>
public interface IGetComponent;

/// <summary>The entity is stored with its owner, and tied to it again when the owner is read back.</summary>
public interface ISerializeToEntity;

/// <summary>The component moves along with its unit to another process.</summary>
public interface ITransfer;
