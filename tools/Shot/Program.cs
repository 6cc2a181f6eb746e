using Tamberlow.Shot;

// dotnet run --project tools/Shot -- NAME OUT.png [--size 1600x900] [--language ja] [--after 0.5]
return Arguments.Read(args) is { } arguments ? Photographer.Run(arguments) : Arguments.Explain();
