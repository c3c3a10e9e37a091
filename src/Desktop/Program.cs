Console.WriteLine("Tin & Thread");
