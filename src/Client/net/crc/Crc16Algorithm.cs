namespace CrcAlgorithm;

/// <summary>The kinds of CRC-16, each a catalogued standard.</summary>
public enum Crc16Algorithm
{
    /// <summary>CRC-16/ARC</summary>
    Standard = 0,

    /// <summary>CRC-16/XMODEM</summary>
    Ccitt = 1,

    /// <summary>CRC-16/KERMIT</summary>
    CcittKermit = 2,

    /// <summary>CRC-16/CCITT-FALSE, the one of the network's frames.</summary>
    CcittInitialValue0xFFFF = 3,

    /// <summary>CRC-16/SPI-FUJITSU</summary>
    CcittInitialValue0x1D0F = 4,

    /// <summary>CRC-16/DNP</summary>
    Dnp = 5,

    /// <summary>CRC-16/MODBUS</summary>
    Modbus = 6,
}
