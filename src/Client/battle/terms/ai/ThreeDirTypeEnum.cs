namespace FleetClient;

/// <summary>Where something is, whichever side.</summary>
public enum ThreeDirTypeEnum { Forward = 0, Back = 1, Side = 2 }
