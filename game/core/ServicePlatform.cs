namespace Tarnesk.Types;

public enum ServicePlatform { Zarn, APPSTORE, GOOGLEPLAY }
