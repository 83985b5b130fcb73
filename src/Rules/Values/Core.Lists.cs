namespace Rules;

public static partial class Core { }
