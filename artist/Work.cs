namespace Artist;

/// <summary>Files that are made together.</summary>
/// <param name="Sources">All that they depend on beside the code.</param>
sealed record Work(string Sources, Func<byte[][]> Make, params string[] Paths);
